#pragma once

#include "game/match3/pieces/Immovable.h"

// Closes its cell for good: nothing hits it, machines stop in front of it.
class Obstacle : public Immovable {
 public:
    bool passable = false;
    Chip* GetChip() const override { return nullptr; }
};
