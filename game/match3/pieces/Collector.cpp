/*
 * Tells whether a chip lies still in a basket: one that has no slot, is locked against gravity, is
 * swapping or has yet to come to rest does not count.
 */
#include "game/match3/pieces/Collector.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"

DESCRIBE(Collector) { type.Base<Immovable>(); }

bool Collector::Holds(const Chip& chip) {
    const Slot* slot = chip.parentSlot ? chip.parentSlot->slot.Get() : nullptr;
    return slot && slot->GetCollector() && !chip.LockGravity() && !chip.swappingAnim && chip.RestsInItsCell();
}
