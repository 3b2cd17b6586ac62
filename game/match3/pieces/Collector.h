#pragma once

#include "game/match3/pieces/Immovable.h"

// The basket of a cell: some chips are gathered once they come to rest in it.
class Collector : public Immovable {
 public:
    static bool Holds(const Chip& chip);   // it lies in one
};
