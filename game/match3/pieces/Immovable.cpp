/*
 * Ties a piece to its cell; the chip is looked up anew at each call, and is null without a slot.
 */
#include "game/match3/pieces/Immovable.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Slot.h"

DESCRIBE(Immovable) {
    type.Base<Component>();
    type.Fields<&Immovable::id, &Immovable::slot>();
}

Chip* Immovable::GetChip() const { return slot ? slot->GetChip() : nullptr; }
