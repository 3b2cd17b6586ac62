#pragma once

#include "game/match3/pieces/Immovable.h"

// Grass under a chip: it loses a level whenever the chip over it goes, or a blast hits its bare cell.
class Jelly : public Immovable {
 public:
    int level = 1;
    virtual bool ProcessExplodeIn() { return true; }
};
