#pragma once

#include <functional>

#include "engine/base/Math.h"

class Chip;
class Slot;

// Frost breaks out in a cell, and the four around it freeze over: the chip that lies there, or the bare cell.
struct Frost {
    static constexpr int kPower = 2;   // of the ice

    // Blocks, water, honey and what is frozen or tied already are left alone, and so is what the caller spares.
    static void Burst(int x, int y, Vec3 place, const std::function<bool(const Chip&)>& isSpared = {});
    static bool SlotClear(const Slot& slot);
};
