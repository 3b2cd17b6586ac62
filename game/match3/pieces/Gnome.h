#pragma once

#include "game/match3/pieces/Collectible.h"

// A picture hidden under the grass of a whole rectangle of cells.
class Gnome : public Collectible {
 public:
    int startX = 0, startY = 0, endX = 0, endY = 0;   // both corners belong to it
    int id = 0, size = 0, type = 0;

    virtual void Initialize() {}
    bool CellInObject(int x, int y) const { return x >= startX && x <= endX && y >= startY && y <= endY; }
    virtual void Crush(bool /*destroy*/) {}   // the last grass over it is gone
};
