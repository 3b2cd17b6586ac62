#include "game/match3/input/SwapExtension.h"

#include "game/match3/board/Chip.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"

bool SwapExtension::SwapUnlocked(const Chip& chip) {
    return !chip.swapping && !chip.move && !chip.swappingAnim && !chip.LockSwap();
}
bool SwapExtension::SwapUnlocked(const Slot& slot) {
    return !slot.locked && !slot.LockSwap() && !slot.waitChip && !SessionAssistant::IsSlotLocked(slot, false);
}
bool SwapExtension::SwapUnlocked(const Ability& layer) { return !layer._lockSwap; }
