#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Chip;
class Slot;
class SlotForChip;

// A cell where new chips come in.
class SlotGenerator : public Component {
 public:
    Ref<Slot> slot;
    Ref<SlotForChip> slotForChip;
    Event<Chip*, SlotGenerator*> OnChipGenerated;   // after each attempt; the chip may be none
    bool automatic = false;                         // the level wants it here; others stay in the top row only
    float delay = 0.15f;                            // least time between two chips
    double lastTime = -10;

    void Generate(double boardTime);   // the board asks with every step

    void WhenCreated() override;
    void WhenDestroyed() override;
};
