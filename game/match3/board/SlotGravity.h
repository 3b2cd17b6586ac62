#pragma once

#include "engine/scene/Component.h"
#include "game/match3/board/Side.h"

class Chip;
class Slot;
class SlotForChip;

// Lets the chip of its cell fall: straight down when it can, else to the side where nothing else will come from above.
// It only decides which cell the chip belongs to; the chip travels there by itself.
class SlotGravity : public Component {
 public:
    Ref<Slot> slot;
    Ref<SlotForChip> slotForChip;
    Ref<Chip> chip;   // the one it looked at last

    void GravityReaction();   // the board asks every cell, after all chips have moved

    bool MoveBottom(Slot* target);   // to the first cell from there down in which a chip can stop
    bool SlideLeft() { return Slide(Side::Left); }
    bool SlideRight() { return Slide(Side::Right); }

    static bool SlotIsPortal(const Slot* slot);   // chips leave the cell through it
    static bool SlotBlockWall(const Slot* slot, Side side);
    static bool SlotBlockGravity(const Slot* slot);   // nothing more falls into it
    static bool SlotSlideReady(const Slot* slot);
    static bool NotSlotGeneratorLine(const Slot* start);   // nothing is born or waits in the column above
    static bool LockedLine(const Slot* start);             // something in the column above holds all chips back

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    bool Slide(Side side);
};
