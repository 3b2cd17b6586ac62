/*
 * Makes its chip an acorn that cannot be matched or replaced directly, and takes it off the board
 * when it is destroyed. DestroyChipFunction first reports the acorn to the goals; if it is not
 * wanted there, the ordinary crush plays instead. Either way the chip then leaves its slot, and
 * the handlers hear which one.
 */
#include "game/match3/pieces/Acorn.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(Acorn) {
    type.Base<Collectible>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Acorn::DestroyChipFunction);
}

void Acorn::WhenCreated() {
    Collectible::WhenCreated();
    chip->chipType = Chip::ACORN_CHIP_TYPE;
    chip->friable = true;
    chip->SetLockMatch(true);
    chip->SetLockReplace(true);
}

Routine Acorn::DestroyChipFunction(bool /*notify*/) {
    if (chip->LockDestroy()) {   // it stays, and may be asked again
        chip->destroing = false;
        co_return;
    }
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    chip->matching = true;
    // A goal takes over the show, so `rest` stays 0 and the object goes without delay.
    const bool isGoal = CollectItemData::Report(cId, *object, Constants::ACORN_COLLECT_EFFECT);
    float rest = 0;
    if (!isGoal) {
        rest = AnimationExtension::PlayAnimation(chip->animController, "ChipDestroy");
        AudioAssistant::Shot(Constants::CHIP_CRUSH_SOUND);
        co_await Seconds(0.1f);
    }
    // Read before ParentRemove, because the handlers get the slot after the chip has left it.
    Ref<Slot> slot = chip->parentSlot ? chip->parentSlot->slot : nullptr;
    chip->ParentRemove();
    // 0.1 seconds of the clip have passed: one of 0.5 seconds leaves 0.4 to be seen.
    Destroy(object, std::max(0.f, rest - 0.1f));
    EventManager::Notify<IJellyEventHandler>([&](IJellyEventHandler& handler) { handler.OnChipDestroy(slot); });
}
