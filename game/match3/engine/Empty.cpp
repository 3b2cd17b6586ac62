/*
 * Makes the chip on the same object an unmovable filler and keeps the board's cache in step with
 * it.
 */
#include "game/match3/engine/Empty.h"

#include "engine/base/Describe.h"
#include "game/match3/engine/Chip.h"
#include "game/match3/engine/FieldAssistant.h"

DESCRIBE(Empty) { type.Base<Component>(); }

void Empty::WhenCreated() {
    // The chip is used at once, so the object must have its Chip before this component is created.
    chip = Get<Chip>();
    chip->chipType = Chip::EMPTY_CHIP_TYPE;
    chip->SetLockSwap(true);
    chip->SetLockDestroy(true);
    chip->SetLockMatch(true);
    chip->SetLockGravity(true);
    chip->SetLockReplace(true);
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
}
void Empty::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
}
