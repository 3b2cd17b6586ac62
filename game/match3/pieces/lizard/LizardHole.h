#pragma once

#include "game/match3/pieces/Immovable.h"

// Lizards come out of it, one after another.
class LizardHole : public Immovable {
 public:
    int color = 0;       // of its lizards; -1: any
    bool plus = false;   // what the level says of it

    void ReadCell(const CellData& cell) override;
};
