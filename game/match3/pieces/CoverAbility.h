#pragma once

#include "game/match3/board/Ability.h"

// A layer that lies over all of what it covers: lines and fingers reach no further. Blows, matches beside it and taps are
// its kind's own.
class CoverAbility : public Ability {
 public:
    bool OnMatch() override { return true; }
    bool OnPressDown(IHandlerVisitor&) override { return true; }
    bool OnPressUp(IHandlerVisitor&) override { return true; }
    bool OnSwap(IHandlerVisitor&, Side) override { return true; }
    bool OnMove(IHandlerVisitor&, Vec3) override { return true; }
};
