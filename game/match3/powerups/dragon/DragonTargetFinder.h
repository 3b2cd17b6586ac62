#pragma once

#include <vector>

#include "engine/base/Object.h"
#include "game/match3/board/Banlist.h"

class Slot;

// Where a dragon rocket helps: the cells whose destruction brings a goal nearer.
struct DragonTargetFinder {
    using Aims = Banlist<Ref<Slot>>;

    // Appends up to `count` cells by chance, and any fruit when the goal has too few. Goals that no blast helps get
    // none. Cells at which others fly already are the last to be taken.
    static void Get(std::vector<Slot*>& result, int targetID, int count, const Aims& others);
};
