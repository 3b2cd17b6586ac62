#pragma once

#include "game/match3/board/ChipBehaviour.h"

// What counts for a goal when it goes.
class Collectible : public ChipBehaviour {
 public:
    int cId = 0;      // the goal's id: that of its chip
    Ref<Chip> chip;   // the one that it belongs to, if there is one

    Chip* GetChip() const override { return chip; }
    void WhenCreated() override;
};
