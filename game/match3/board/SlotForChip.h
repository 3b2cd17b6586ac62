#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/match3/board/Side.h"
#include "game/match3/board/Solution.h"

class Chip;
class Slot;

// What holds the chip of a cell. It keeps both sides of the bond, and the board's grid of chips.
class SlotForChip : public Component {
 public:
    Ref<Chip> chip;
    Ref<Slot> slot;

    Chip* GetChip() const { return chip; }
    void SetChip(Chip* newChip);         // the chip leaves its old cell; none empties this one
    Slot* operator[](Side side) const;   // the neighbour there

    // The line that runs through this cell, when there is one of three or more.
    std::optional<Solution> MatchAnaliz() const;

    void WhenCreated() override;
    void WhenDestroyed() override;
};
