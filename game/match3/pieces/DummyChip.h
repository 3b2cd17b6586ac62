#pragma once

#include "game/match3/board/Chip.h"

// Keeps a cell that a large piece covers. When nothing lies on it any more, it goes.
class DummyChip : public Chip {
 public:
    void DoFocused() override;
};
