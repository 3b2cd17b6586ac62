/*
 * Turns its chip into an inert filler: five locks rule out swapping, destruction, matching,
 * falling and replacing. The Chip has to be there beforehand.
 */
#include "game/match3/pieces/Empty.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"

DESCRIBE(Empty) { type.Base<Component>(); }

void Empty::WhenCreated() {
    ChipBehaviour::WhenCreated();
    chip = Get<Chip>();
    chip->chipType = Chip::EMPTY_CHIP_TYPE;
    chip->SetLockSwap(true);
    chip->SetLockDestroy(true);
    chip->SetLockMatch(true);
    chip->SetLockGravity(true);
    chip->SetLockReplace(true);
}
