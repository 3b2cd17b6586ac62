#pragma once

#include "game/match3/board/Chip.h"

// The chip's own locks as they are now, to put them back later. Those of its layers are left to the layers.
class ChipDef {
 public:
    ChipDef() = default;
    explicit ChipDef(const Chip& chip) { Set(chip); }

    void Set(const Chip& chip) {
        _lockSwap = chip._lockSwap;
        _lockDestroy = chip._lockDestroy;
        _lockGravity = chip._lockGravity;
        _lockMatch = chip._lockMatch;
        _lockReplace = chip._lockReplace;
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
