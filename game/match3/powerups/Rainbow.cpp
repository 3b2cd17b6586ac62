#include "game/match3/powerups/Rainbow.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/powerups/SmoothLightning.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(Rainbow) {
    type.Base<Component>();
    type.Field("LightningBornDelay", &Rainbow::LightningBornDelay);
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Rainbow::DestroyChipFunction);
}

void Rainbow::WhenCreated() {
    chip = Get<Chip>();
    chip->SetLockMatch(true);
    chip->SetLockReplace(true);
    chip->powerup = Chip::PowerupType::Rainbow;
    birth = SessionAssistant::EventCount();
    AudioAssistant::Shot(Constants::BOMB_CREATE_SOUND);
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
}
void Rainbow::WhenStarted() {
    if (!chip->destroing) chip->SetLockDestroy(true);
}
void Rainbow::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
}

bool Rainbow::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}

// --- set off

// A swap leaves its partner in the cell from which the rainbow came.
void Rainbow::DestroyChipFunction(bool) {
    Slot* from = chip->prevSlot ? chip->prevSlot->slot.Get() : nullptr;
    Chip* partner = from ? from->GetChip() : nullptr;
    bool isOld = SessionAssistant::EventCount() != birth;
    if (!chip->LockDestroy() && isOld && partner && partner->bonus == Chip::BonusType::None)
        return ActivateForChips(partner->id);
    chip->destroing = false;
    chip->SetLockDestroy(true);
}

void Rainbow::ActivateForChips(int id) {
    if (chip->matching) return;   // it is at it already
    _actId = id;
    chip->destroing = true;
    Run(ActivateForChipsRoutine());
}

static bool LightningReaches(const AbilityRoot& root) {
    for (const Ability* layer : root.GetAbility())
        if (layer->StopsLightning()) return false;
    return true;
}

// All that it strikes, in the order in which it does: around the rainbow from below to above.
std::vector<Rainbow::Struck> Rainbow::FindChips(const Slot& around) const {
    std::vector<Struck> found;
    for (auto& each : FieldAssistant::main->allChips) {
        Slot* slot = each && each->parentSlot ? each->parentSlot->slot.Get() : nullptr;
        if (!slot || each->id != _actId || slot->waitChip || slot->GetBlock()) continue;
        if (LightningReaches(*each) && LightningReaches(*slot)) found.push_back({each, slot, each->OwnLockMatch(), {}});
    }
    auto angle = [&](const Struck& struck) {   // from straight up, to either side
        return std::atan2(std::abs(static_cast<float>(struck.slot->x - around.x)),
                          static_cast<float>(struck.slot->y - around.y));
    };
    std::stable_sort(found.begin(), found.end(), [&](auto& a, auto& b) { return angle(a) > angle(b); });
    return found;
}

Routine Rainbow::ActivateForChipsRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    chip->matching = true;
    Ref<Slot> center = chip->parentSlot ? chip->parentSlot->slot : nullptr;
    if (!center) {
        Destroy(object);
        co_return;
    }
    chip->ParentRemove();
    std::vector<Struck> all = FindChips(*center);
    for (Struck& struck : all) struck.chip->SetLockMatch(true);   // no other line takes them before

    if (chip->artRootComponent) {
        chip->artRootComponent->SetLayer(Constants::PARTICLES_RENDER_LAYER);
        chip->artRootComponent->SetOrderLayer(2);
    }
    if (chip->animations) chip->animations->PlayAppearAnimation(chip->animController);
    co_await Seconds(0.4f);

    PoolManager* pool = SessionAssistant::main->Pool();
    std::vector<Ref<PooledEffect>> effects;
    for (Struck& struck : all) {
        Chip* target = struck.slot->GetChip();
        if (target && target->animController) {
            struck.clip = target->animController->Playing();
            target->animController->Play(Constants::RAINBOW_CHIPS_DEFEAT_ANIM);
        }
        AudioAssistant::Shot(Constants::RAINBOW_TILE_CHARGE_SOUND);
        SmoothLightning::Create(object, struck.slot->object);
        if (pool)
            effects.push_back(pool->Pop(Constants::RAINBOW_CHIPS_DEFEAT_EFFECT,
                                        PoolManager::Memento{struck.slot->object->Position()}));
        co_await Seconds(LightningBornDelay);
    }
    if (LevelLogic* logic = SessionAssistant::logic.Get()) {
        logic->CollectEnergy(1, chip);
        logic->Collect({.id = Constants::Rainbow, .item = object, .bornPos = object->Position(), .simple = true});
    }

    co_await Seconds(0.3f);
    AudioAssistant::Shot(Constants::RAINBOW_CRUSH_SOUND);
    co_await Seconds(0.4f);
    ContentAssistant::main->GetItem(Constants::RAINBOW_CRUSH_EFFECT, object->Position());
    co_await Seconds(0.4f);

    for (auto& effect : effects) pool->Push(Constants::RAINBOW_CHIPS_DEFEAT_EFFECT, effect);
    for (Struck& struck : all)
        if (struck.chip) struck.chip->SetLockMatch(struck.lockMatch);
    for (Struck& struck : all) struck.slot->ProcessMatch(true, true, false);
    for (Struck& struck : all) {   // those that some layer has saved
        if (!struck.chip || struck.chip->destroing || !struck.chip->animController) continue;
        if (struck.clip.empty())
            struck.chip->animController->Stop();
        else
            struck.chip->animController->Play(struck.clip);
    }
    center->ProcessMatchNear(chip->id);

    busy.Release();
    EventManager::Notify<IRainbowHandler>([&](IRainbowHandler& handler) { handler.OnRainbow(false, center); });
    EventManager::Notify<IJellyEventHandler>([&](IJellyEventHandler& handler) { handler.OnChipDestroy(center); });
    Destroy(object);
}
