#pragma once

#include <vector>

#include "engine/graphics/Sprite.h"
#include "game/match3/pieces/Collectible.h"

// What lies hidden under the grass of a whole rectangle of cells.
class Gnome : public Collectible {
 public:
    int startX = 0, startY = 0, endX = 0, endY = 0;   // both corners belong to it
    int id = 0, size = 0, type = 0;
    std::vector<Ref<Sprite>> sprites;   // by size; each stands on the middle of its first cell

    void Initialize();
    bool CellInObject(int x, int y) const { return x >= startX && x <= endX && y >= startY && y <= endY; }
    void Crush(bool destroy);   // the last grass over it is gone: what is over it goes, too
    void WhenDestroyed() override;

 private:
    void ClearMarks() const;
};
