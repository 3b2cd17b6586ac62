#include "game/match3/pieces/lizard/Lizard.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/FlyAnimation.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(Lizard) {
    type.Base<Collectible>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Lizard::DestroyChipFunction);
}

void Lizard::WhenCreated() {
    Collectible::WhenCreated();
    chip->chipType = Chip::LIZARD_CHIP_TYPE;
    chip->SetLockReplace(true);
}

void Lizard::DestroyChipFunction(bool /*notify*/) {
    if (CollectItemData::Report(Constants::Lizard, *object, fmt::format("{}{}", Constants::BALLOON_COLLECT_EFFECT_PREFIX, cId)))
        AudioAssistant::Shot(Constants::JAM_BOTTOM_SOUND);
    else
        FlyAway();
    Ref<Slot> slot = chip->parentSlot ? chip->parentSlot->slot : nullptr;
    chip->ParentRemove();
    Destroy(object);
    EventManager::Notify<IJellyEventHandler>([&](IJellyEventHandler& handler) { handler.OnChipDestroy(slot); });
}

void Lizard::FlyAway() const {
    auto* balloon = ContentAssistant::main->GetItem<FlyAnimation>(fmt::format("{}{}", Constants::BALLOON_FLY_EFFECT_PREFIX, cId), object->Position());
    if (balloon) Destroy(balloon->object, balloon->FlyTo(object->Position() + Vec3(10, 10, 0), 1, 1));
}
