#pragma once

#include "game/match3/pieces/Immovable.h"

// Closes its cell for good: nothing hits it, machines stop in front of it. Open water lets chips through and shows nothing.
class Obstacle : public Immovable {
 public:
    bool passable = false;

    void ReadCell(const CellData& cell) override;
    Chip* GetChip() const override { return nullptr; }
};
