#pragma once

class Ability;
class Chip;
class Slot;

// Whether something is free to be swapped right now.
struct SwapExtension {
    static bool SwapUnlocked(const Chip& chip);
    static bool SwapUnlocked(const Slot& slot);
    static bool SwapUnlocked(const Ability& layer);
};
