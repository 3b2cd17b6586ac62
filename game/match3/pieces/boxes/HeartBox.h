#pragma once

#include "game/match3/board/Chip.h"

// A heart in stone. Only blasts harm the stone; the bare heart hears of matches beside it, too.
class HeartBox : public Chip {
 public:
    bool StoneBlocked() const { return false; }
};
