#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/graphics/Sprite.h"
#include "engine/scene/Component.h"

class SpriteRenderer;

// One cell of an area that has an edge all around: water, honey, earth, a path, a belt. Each of its four corners looks
// at its three neighbours and shows the piece of edge that fits.
class BorderedTile : public Component {
 public:
    std::map<int, bool> Env;   // by the keys of Utils::DirMap: the neighbour there is outside
    // By the corner's place in Utils::GroundBorderMasks: the outer corner, the side twice, the flat one, the other side
    // twice; for a path the inner corner, too.
    std::vector<Ref<Sprite>> ltBorderSprites, lbBorderSprites, rtBorderSprites, rbBorderSprites;
    std::vector<Ref<SpriteRenderer>> borders;   // by Utils::TileBorder

    // Looks around the cell and shows what fits. isOutside(x, y) is asked for all eight neighbours.
    void DetectBorders(int x, int y, const std::function<bool(int x, int y)>& isOutside);
    virtual void UpdateState();   // after a change of Env

 protected:
    using Masks = std::vector<int>;
    // The sprite that a corner shows now; none where the area goes on.
    Sprite* SpriteOf(size_t corner, const Masks& masks) const;
};

// Also shows the inner corner, where it is open across the corner alone.
class PathBorderedTile : public BorderedTile {
 public:
    void UpdateState() override;
};
