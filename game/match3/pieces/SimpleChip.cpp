/*
 * Runs a piece from its randomly chosen picture to its end. DestroyChipFunction, registered under
 * DESTROY_CHIP_FUNC, offers the piece to the level's goals, and when none takes it
 * DestroyChipNowRoutine crushes it on the spot. Either way the chip then leaves its slot, the
 * object is destroyed and, if asked for, jelly handlers hear which slot it was. SetMatching keeps
 * the session busy meanwhile, and WhenDisabled lets go if the routine is cut short.
 */
#include "game/match3/pieces/SimpleChip.h"

#include <fmt/format.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(SimpleChip) {
    type.Base<Collectible>();
    type.Field("renderer", &SimpleChip::Sr);
    type.Field<&SimpleChip::sprites>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &SimpleChip::DestroyChipFunction);
}

void SimpleChip::WhenCreated() {
    Collectible::WhenCreated();
    if (!Sr) Sr = object->GetBelow<SpriteRenderer>(Inactive::Included);
    chip->chipType = Chip::BERRY_CHIP_TYPE;
    if (Sr && !sprites.empty())
        Sr->sprite = sprites[static_cast<size_t>(Utils::Chance().Below(static_cast<int>(sprites.size())))];
}
void SimpleChip::WhenDisabled() { SetMatching(false); }   // its routines end, too

void SimpleChip::SetMatching(bool value) {
    // A repeated value changes nothing, so each stretch of matching takes one hold; assigning an
    // empty BusyHold gives it up.
    if (value == matching()) return;
    _matching = value ? SessionAssistant::main->Hold(Busy::Matching) : BusyHold();
    if (chip) chip->matching = value;
}

Routine SimpleChip::DestroyChipFunction(bool notify) {
    if (chip->LockDestroy()) {   // it stays, and may be asked again
        chip->destroing = false;
        co_return;
    }
    SetMatching(true);
    // Remembered now, because the chip has left its slot by the time the handlers are told.
    Ref<Slot> slot = chip->parentSlot ? chip->parentSlot->slot : nullptr;
    CollectItemData data{.id = cId,
                         .item = object,
                         .bornPos = object->Position(),
                         .prefabName = fmt::format("{}{}", Constants::SIMPLE_CHIP_COLLECT_EFFECT_PREFIX, cId)};
    // A piece that a goal took skips the crush animation and its 0.1 seconds of waiting.
    if (SessionAssistant::logic && SessionAssistant::logic->Collect(data)) {
        AudioAssistant::Shot(Constants::CHIP_CRUSH_SOUND);
        chip->collapseToPowerup = false;
    } else {
        co_await DestroyChipNowRoutine();
    }
    SetMatching(false);
    chip->ParentRemove();
    Destroy(object);
    if (notify)
        EventManager::Notify<IJellyEventHandler>([&](IJellyEventHandler& handler) { handler.OnChipDestroy(slot); });
}

Routine SimpleChip::DestroyChipNowRoutine() {
    // A chip that collapses into a powerup shows and sounds nothing here, but still takes the 0.1
    // seconds.
    if (!chip->collapseToPowerup) {
        if (chip->animations) chip->animations->PlayDestroyAnimation(chip->animController);
        AudioAssistant::Shot(Constants::CHIP_CRUSH_SOUND);
        // A negative id becomes a huge index, so the one comparison below covers both ends of the
        // list.
        auto index = static_cast<size_t>(chip->id);
        PoolManager* pool = SessionAssistant::main->Pool();
        if (pool && index < Constants::SimpleChipCrushNames.size())
            pool->Pop(Constants::SimpleChipCrushNames[index], PoolManager::Memento{object->Position()});
    }
    co_await Seconds(0.1f);
}
