#pragma once

#include "game/match3/board/Side.h"
#include "game/match3/pieces/SpriteResourceSheet.h"

// The parts of a mower, drawn as it looks down and to the left; mirrored, they serve the other two sides.
class LawnmowerResources : public Asset {
 public:
    std::vector<Ref<SpriteResourceSheet>> body, liquid, rivet;   // by the colour that it wants
    std::vector<SpriteResource> glass, blade, bladeOver;

    Sprite* GetBody(MoveDirection direction, int colour) const { return Find(body, direction, colour); }
    Sprite* GetLiquid(MoveDirection direction, int colour) const { return Find(liquid, direction, colour); }
    Sprite* GetRivet(MoveDirection direction, int colour) const { return Find(rivet, direction, colour); }
    Sprite* GetGlass(MoveDirection direction) const { return Find(glass, direction); }
    Sprite* GetBlade(MoveDirection direction) const { return Find(blade, direction); }
    Sprite* GetBladeOver(MoveDirection direction) const { return Find(bladeOver, direction); }

    static SpriteDirection ToSpriteDirection(MoveDirection direction);

 private:
    static Sprite* Find(const std::vector<Ref<SpriteResourceSheet>>& sheets, MoveDirection direction, int colour);
    static Sprite* Find(const std::vector<SpriteResource>& sprites, MoveDirection direction);
};
