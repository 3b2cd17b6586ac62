#include "game/match3/pieces/Empty.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"

DESCRIBE(Empty) { type.Base<Component>(); }

void Empty::WhenCreated() {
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
