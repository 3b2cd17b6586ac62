#include "game/match3/engine/SwapExtension.h"

#include "game/match3/engine/Chip.h"
#include "game/match3/engine/SessionAssistant.h"
#include "game/match3/engine/Slot.h"

bool SwapExtension::SwapUnlocked(const Chip& chip) {
    return !chip.swapping && !chip.move && !chip.swappingAnim && !chip.LockSwap();
}
bool SwapExtension::SwapUnlocked(const Slot& slot) {
    return !slot.locked && !slot.LockSwap() && !slot.waitChip && !SessionAssistant::IsSlotLocked(slot, false);
}
bool SwapExtension::SwapUnlocked(const Ability& layer) { return !layer._lockSwap; }
