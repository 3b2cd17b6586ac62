#pragma once

#include "game/match3/board/ChipBehaviour.h"

// Fills a cell without taking part in the game.
class Empty : public ChipBehaviour {
 public:
    Ref<Chip> chip;
    Chip* GetChip() const override { return chip; }

    void WhenCreated() override;
};
