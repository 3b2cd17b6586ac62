#pragma once

#include "game/match3/board/Chip.h"

// The locks of a chip as they are now, to put them back later.
class ChipDef {
 public:
    ChipDef() = default;
    explicit ChipDef(const Chip& chip) { Set(chip); }

    void Set(const Chip& chip) {
        _lockSwap = chip.LockSwap();
        _lockDestroy = chip.LockDestroy();
        _lockGravity = chip.LockGravity();
        _lockMatch = chip.LockMatch();
        _lockReplace = chip.LockReplace();
    }
    void Restore(Chip& chip) const {
        chip.SetLockSwap(_lockSwap);
        chip.SetLockDestroy(_lockDestroy);
        chip.SetLockGravity(_lockGravity);
        chip.SetLockMatch(_lockMatch);
        chip.SetLockReplace(_lockReplace);
    }

 private:
    bool _lockSwap = false, _lockDestroy = false, _lockGravity = false, _lockMatch = false, _lockReplace = false;
};
