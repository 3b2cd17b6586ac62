#pragma once

#include "engine/base/Math.h"
#include "game/match3/board/Interact.h"

class Chip;
class Slot;

// What all explosions do to a cell and to the chip in it.
struct Blast {
    enum class Reach { Explodes, OnlyPushes };   // the cells that a blast destroys, and the ring around them

    // Away from the blast's middle, the harder the larger its radius; in the ring the outer ones fly farthest. Returns
    // the seconds that it takes.
    static float Push(Chip& chip, const Slot& slot, Vec3 middle, int radius, Reach reach);
    static void Explode(Slot& slot, Interact::Explosion type, float delay);   // never in this frame
    static void Flash(Slot& slot);
};
