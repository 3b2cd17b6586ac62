/*
 * Decides whether two power-ups of a kind merge when one is dragged onto the other, and carries
 * the merge out. MixPowerups asks CanMix first. Two bombs are then merged on the spot, and the
 * dragged one explodes with a joint blast. Two rainbows are handed to a coroutine on the
 * singleton, which blasts the slots of the board from the middle outwards and destroys both when
 * it is done.
 */
#include "game/match3/powerups/BoostManager.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/MixExplosion.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/FieldCamera.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(BoostManager) { type.Base<Component>(); }

// Without an instance nothing mixes, so MixPowerups can start its coroutine on Instance() with no
// further test.
bool BoostManager::CanMix(const Chip& a, const Chip& b) {
    const bool isKnown = a.powerup == Chip::PowerupType::Bomb || a.powerup == Chip::PowerupType::Rainbow;
    return Instance() && isKnown && a.powerup == b.powerup;
}

bool BoostManager::MixPowerups(Chip* a, Chip* b) {
    if (!CanMix(*a, *b)) return false;
    if (a->powerup == Chip::PowerupType::Bomb) MixBombs(static_cast<Bomb&>(*a), static_cast<Bomb&>(*b));
    else Instance()->Run(Instance()->RainbowMixExposionRoutine(a, b));
    return true;
}

// The dragged one takes the other's cell and goes off for both.
void BoostManager::MixBombs(Bomb& a, Bomb& b) {
    b.CollectSelf();
    // Read while both bombs are still in their own cells, since the next line moves a into b's.
    // Neighbours in a row give 1, neighbours in a column 0, and that picks the direction of the
    // rays.
    int columns = std::abs(a.X() - b.X());
    b.parentSlot->SetChip(&a);
    b.HideChip();
    a.SetExplosion(MixExplosion::GetBombExplosion(a.Radius, b.Radius, columns));
    if (FieldCamera* view = FieldCamera::Instance()) view->Jolt(0.08f);
    a.Explode();
}

Routine BoostManager::RainbowMixExposionRoutine(Ref<Chip> a, Ref<Chip> b) {
    Ref<Slot> slotA = a->parentSlot->slot, slotB = b->parentSlot->slot;
    int x = (slotA->x + slotB->x) / 2, y = (slotA->y + slotB->y) / 2;
    // A copy, so that sorting by distance leaves the board's own list in its order.
    std::vector<Ref<Slot>> slots = FieldAssistant::main->allSlots;
    auto distance = [&](const Ref<Slot>& slot) {
        return (slot->x - x) * (slot->x - x) + (slot->y - y) * (slot->y - y);
    };
    std::stable_sort(slots.begin(), slots.end(), [&](auto& p, auto& q) { return distance(p) < distance(q); });

    // A rainbow compares this count with the one at its birth, so those that appeared before now
    // count as old.
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate);
    BusyHold matching = SessionAssistant::main->Hold(Busy::Matching);
    AudioAssistant::Shot(Constants::BombCrushSounds.back());
    if (FieldCamera* view = FieldCamera::Instance()) view->Jolt(0.12f);
    ContentAssistant::main->GetItem(Constants::RAINBOW_MIX_CRUSH_EFFECT, slotB->object->Position());
    slotA->ProcessMatch(false, true, false);
    slotB->ProcessMatch(false, true, false);
    for (auto& slot : slots)
        if (slot) slot->ProcessExplode(Interact::Explosion::Fire);

    // Two rainbows went in, so two are counted, and this has to happen while both objects still
    // exist.
    if (LevelLogic* logic = SessionAssistant::logic.Get())
        for (int i = 0; i < 2; ++i)
            logic->Collect(
                {.id = Constants::Rainbow, .item = b->object, .bornPos = a->object->Position(), .simple = true});
    EventManager::Notify<IRainbowHandler>([&](IRainbowHandler& handler) { handler.OnRainbow(true, slotB); });
    Destroy(a->object);
    Destroy(b->object);
    co_await Seconds(0.3f);
}
