/*
 * Hides the chip once the base class has handled DoFocused.
 */
#include "game/match3/pieces/DummyChip.h"

#include "engine/base/Describe.h"

DESCRIBE(DummyChip) { type.Base<Chip>(); }

void DummyChip::DoFocused() {
    Chip::DoFocused();
    HideChip();
}
