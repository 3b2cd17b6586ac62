#pragma once

#include "engine/base/Routine.h"
#include "game/match3/pieces/Collectible.h"

// An acorn in its cup: a match beside it or a blast picks it.
class Acorn : public Collectible {
 public:
    Routine DestroyChipFunction(bool notify);
    void WhenCreated() override;
};
