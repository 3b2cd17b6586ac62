/*
 * Makes a rainbow strike the chips of one kind with lightning and burst them one after another.
 * DestroyChipFunction decides whether a call comes from a real swap and passes the partner's id to
 * ActivateForChips, which starts the routine. The routine lists its targets with FindChips, locks
 * them, and runs Strike and Burst on one clock. Only then does it tell the neighbours and the
 * event handlers. What a target needs to recover travels in its Struck entry, from FindChips
 * through Strike to Burst.
 */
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
    type.Field<&Rainbow::LightningBornDelay>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Rainbow::DestroyChipFunction);
}

void Rainbow::WhenCreated() {
    chip = Get<Chip>();
    chip->SetLockMatch(true);
    chip->SetLockReplace(true);
    chip->powerup = Chip::PowerupType::Rainbow;
    // DestroyChipFunction compares this with the current count, so the event that made the rainbow
    // cannot set it off as well.
    birth = SessionAssistant::EventCount();
    AudioAssistant::Shot(Constants::BOMB_CREATE_SOUND);
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
}
void Rainbow::WhenStarted() {
    // While this lock is on, DestroyChipFunction refuses to go off. A chip that is already being
    // destroyed is left as it is.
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
    // A rainbow born in event 7 ignores calls while the count is still 7 and can react from 8 on.
    // It also needs a partner without a bonus, whose id names the kind to strike.
    bool isOld = SessionAssistant::EventCount() != birth;
    if (!chip->LockDestroy() && isOld && partner && partner->bonus == Chip::BonusType::None)
        return ActivateForChips(partner->id);
    // The call was no valid swap: the mark is taken back and the lock renewed, so the rainbow
    // stays on the board and can be used later.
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
    // A single layer that stops lightning is enough. FindChips asks this for the chip's layers and
    // for the slot's.
    for (const Ability* layer : root.GetAbility())
        if (layer->StopsLightning()) return false;
    return true;
}

// All that it strikes, in the order in which it does: around the rainbow from below to above.
std::vector<Rainbow::Struck> Rainbow::FindChips(const Slot& around) const {
    std::vector<Struck> found;
    for (auto& each : FieldAssistant::main->allChips) {
        Slot* slot = each && each->parentSlot ? each->parentSlot->slot.Get() : nullptr;
        // Chips without a cell, of another kind, in a waiting slot or under a block are passed
        // over. The chip's own match lock is noted now, before the routine sets it, so that Burst
        // can give it back.
        if (!slot || each->id != _actId || slot->waitChip || slot->GetBlock()) continue;
        if (LightningReaches(*each) && LightningReaches(*slot)) found.push_back({.chip = each, .slot = slot, .lockMatch = each->OwnLockMatch()});
    }
    auto angle = [&](const Struck& struck) {   // from straight up, to either side
        // Straight up gives 0, level with the rainbow half of pi, and straight down pi. The
        // absolute value treats left and right alike, and the sort below puts the largest angle
        // first.
        return std::atan2(std::abs(static_cast<float>(struck.slot->x - around.x)),
                          static_cast<float>(struck.slot->y - around.y));
    };
    std::stable_sort(found.begin(), found.end(), [&](auto& a, auto& b) { return angle(a) > angle(b); });
    return found;
}

void Rainbow::Strike(Struck& struck) const {
    if (!struck.slot) return;
    // Time has passed since the list was made, so the cell is asked again for what it holds now.
    Chip* target = struck.slot->GetChip();
    if (target && !target->destroing && target->animController) {   // one that goes off already plays its own end
        // Must be read before Play, which replaces the clip.
        struck.clip = target->animController->Playing();
        target->animController->Play(Constants::RAINBOW_CHIPS_DEFEAT_ANIM);
    }
    AudioAssistant::Shot(Constants::RAINBOW_TILE_CHARGE_SOUND);
    SmoothLightning::Create(object, struck.slot->object);
    if (PoolManager* pool = SessionAssistant::main->Pool())
        struck.glow = pool->Pop(Constants::RAINBOW_CHIPS_DEFEAT_EFFECT, PoolManager::Memento{struck.slot->object->Position()});
}

void Rainbow::Burst(Struck& struck) {
    // There is a glow only if Strike got a pool, so the pool is not tested again.
    if (struck.glow) SessionAssistant::main->Pool()->Push(Constants::RAINBOW_CHIPS_DEFEAT_EFFECT, struck.glow);
    // Given back before the hit: a chip that survives it stays on the board and has to match as
    // before.
    if (struck.chip) struck.chip->SetLockMatch(struck.lockMatch);
    if (struck.slot) struck.id = struck.slot->ProcessMatchAlone();
    // Only a survivor gets past this line. It returns to its earlier clip, or else to its idle
    // animation, or stops if that cannot be played.
    if (!struck.chip || struck.chip->destroing || !struck.chip->animController) return;
    if (!struck.clip.empty())   // some layer has saved it
        struck.chip->animController->Play(struck.clip);
    else if (!struck.chip->animations || !struck.chip->animations->PlayIdleAnimation(struck.chip->animController))
        struck.chip->animController->Stop();
}

Routine Rainbow::ActivateForChipsRoutine() {
    constexpr float kCharge = 0.3f, kLongestStrikes = 0.6f, kGlow = 0.1f, kEnd = 0.2f;   // seconds: 1.3 with the frames between
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    chip->matching = true;
    // Kept here because the chip leaves its cell below, while the cell is still needed for the
    // order of the bolts and for the events at the end.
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
    co_await Seconds(kCharge);

    // Few targets keep the set delay; many share 0.6 seconds. With a delay of 0.1, two targets
    // stay at 0.1, while eleven get 0.6 / 12 = 0.05. The added 1 also prevents a division by zero
    // when nothing was found.
    const float pace = std::min(LightningBornDelay, kLongestStrikes / static_cast<float>(all.size() + 1));
    size_t struck = 0, burst = 0;
    // Each target bursts kGlow after its bolt, and never before it. The inner loops catch up after
    // a long frame by handling several targets at once. With no targets the loop is skipped.
    for (float time = 0; burst < all.size(); time += FrameSeconds()) {
        while (struck < all.size() && time >= pace * static_cast<float>(struck)) Strike(all[struck++]);
        while (burst < struck && time >= pace * static_cast<float>(burst) + kGlow) Burst(all[burst++]);
        co_await NextFrame{};
    }
    if (LevelLogic* logic = SessionAssistant::logic.Get()) {
        logic->CollectEnergy(1, chip);
        logic->Collect({.id = Constants::Rainbow, .item = object, .bornPos = object->Position(), .simple = true});
    }
    AudioAssistant::Shot(Constants::RAINBOW_CRUSH_SOUND);
    ContentAssistant::main->GetItem(Constants::RAINBOW_CRUSH_EFFECT, object->Position());
    co_await Seconds(kEnd);

    // One match for those who stand beside it, however many of its fruits they touched.
    for (Struck& each : all)
        if (each.slot) each.slot->MarkMatched();
    // Runs only after all cells have been marked. A target whose ProcessMatchAlone returned no id
    // tells its neighbours nothing.
    for (Struck& each : all)
        if (each.slot && each.id) each.slot->ProcessMatchNear(*each.id);
    center->ProcessMatchNear(chip->id);

    // Let go before the handlers are called, so they no longer find the board held by this
    // rainbow.
    busy.Release();
    // The false stands for a single rainbow; the mix of two in BoostManager sends true. The chip
    // is still read here, so its object is destroyed last.
    if (LevelLogic::CountsForEvents(*chip)) EventManager::Notify<IRainbowHandler>([&](IRainbowHandler& handler) { handler.OnRainbow(false, center); });
    EventManager::Notify<IJellyEventHandler>([&](IJellyEventHandler& handler) { handler.OnChipDestroy(center); });
    Destroy(object);
}
