/*
 * Turns a tap into one blow of the hammer. Each OnClick packs what the blow shall do into an
 * action and passes it to ApplyHammerBoost, which checks the cell and the cooldown and starts
 * HammerRoutine on the slot. The routine waits for the effect, runs the action, pays with the
 * booster only if the action returns true, and then goes back to normal play. Pieces that the
 * hammer can't hit go to Refuse instead, which only shakes them.
 */
#include "game/match3/input/HammerBoosterHandlerVisitor.h"

#include <algorithm>
#include <array>

#include "engine/animation/Tween.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/input/DefaultHandlerVisitor.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/CollectibleChip.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/Obstacle.h"
#include "game/match3/pieces/flower/ColoredItem.h"
#include "game/match3/pieces/lawnmower/Lawnmower.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/powerups/SwapRocket.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/player/Player.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

bool HammerBoosterHandlerVisitor::CoolDown(BoosterType type) const {
    auto found = _coolDownList.find(type);
    return found != _coolDownList.end() && World::Current().clock.realTime <= found->second;
}
void HammerBoosterHandlerVisitor::SetCoolDown(BoosterType type, float coolDownSec) {
    _coolDownList[type] = World::Current().clock.realTime + coolDownSec;
}

// An obstacle always rules the blow out, and a block does unless it takes blows. A cell with a
// transporter needs a real chip on it, while another cell passes even when it is empty; there the
// action itself decides whether anything was hit.
bool HammerBoosterHandlerVisitor::HammeredSlot(const Slot& slot) {
    const Chip* chip = slot.GetChip();
    if (slot.GetObstacle() || (slot.GetBlock() && !slot.GetBlock()->TakesBlows())) return false;
    return !slot.GetTransporter() || (chip && chip->chipType != Chip::EMPTY_CHIP_TYPE);
}

bool HammerBoosterHandlerVisitor::RainbowAttack(Rainbow& rainbow) {
    std::array<int, 7> counts{};
    for (auto& chip : FieldAssistant::main->allChips) {
        const bool isFruit = chip && chip->id >= 0 && chip->id < static_cast<int>(counts.size());
        // Only ids 0 to 6 have a counter, so the range must be checked before the id is used as an
        // index. Chips that are locked, or lie in a locked slot, don't count.
        if (isFruit && chip->parentSlot && !chip->LockMatch() && !chip->parentSlot->slot->LockMatch())
            ++counts[static_cast<size_t>(chip->id)];
    }
    // The first of equal counts wins: with 2, 5, 0, 5 and nothing more it is id 1. When no chip
    // counted, it is id 0.
    rainbow.ActivateForChips(static_cast<int>(std::max_element(counts.begin(), counts.end()) - counts.begin()));
    return true;
}

// Runs on every change away from this mode, a lock on input included, so the booster doesn't stay
// selected while another mode is current.
void HammerBoosterHandlerVisitor::OnDeactivate() {
    if (Player* player = Player::Instance()) player->DeselectBooster(BoosterType::Hammer);
    HUDController::RefreshBoosterButton();
}

// --- taps. What was meant may be gone when the trowel arrives: then it hits nothing.

static void CountFirstMove() {
    if (LevelLogic* logic = SessionAssistant::logic.Get()) logic->ProcessFirstMove();
}

void HammerBoosterHandlerVisitor::OnClick(Slot* slot) {
    ApplyHammerBoost(
        *slot, [cell = Ref<Slot>(slot)] { return cell->ProcessBooster(BoosterType::Hammer); }, CountFirstMove);
}
void HammerBoosterHandlerVisitor::OnClick(ColoredItem* item) {
    ApplyHammerBoost(
        *item->parentSlot->slot, [flower = Ref<ColoredItem>(item)] { return flower && flower->ChangeColor(); }, CountFirstMove);
}
// RainbowAttack always reports success, so this blow costs a booster whenever the rainbow is still
// there.
void HammerBoosterHandlerVisitor::OnClick(Rainbow* rainbow) {
    ApplyHammerBoost(
        *rainbow->chip->parentSlot->slot, [flower = Ref<Rainbow>(rainbow)] { return flower && RainbowAttack(*flower); },
        CountFirstMove);
}

// Collectibles have no operation of their own in the visitor and arrive here as plain chips. The
// rest go through the base class to OnTap, and from there to the tap on a slot.
void HammerBoosterHandlerVisitor::OnClick(Chip* piece) {
    dynamic_cast<CollectibleChip*>(piece) ? Refuse(*piece->parentSlot->slot) : PieceHandlerVisitor::OnClick(piece);
}
void HammerBoosterHandlerVisitor::OnClick(SwapRocket* piece) { Refuse(*piece->parentSlot->slot); }
void HammerBoosterHandlerVisitor::OnClick(Lawnmower* piece) { Refuse(*piece->parentSlot->slot); }
void HammerBoosterHandlerVisitor::OnClick(Juice* piece) { Refuse(*piece->GetChip()->parentSlot->slot); }
void HammerBoosterHandlerVisitor::OnClick(Panther* piece) { Refuse(*piece->parentSlot->slot); }

// Seconds; the shake and its cooldown are equally long, so that more taps don't start it again
// halfway.
static constexpr float kShake = 0.4f;

void HammerBoosterHandlerVisitor::Refuse(const Slot& slot) {
    if (CoolDown(BoosterType::Hammer)) return;
    SetCoolDown(BoosterType::Hammer, kShake);
    ShakeHead(slot);
}

void HammerBoosterHandlerVisitor::ShakeHead(const Slot& slot) {
    SceneObject* piece = nullptr;
    // The last one found is shaken: a block before an obstacle, an obstacle before a chip.
    if (const Chip* chip = slot.GetChip()) piece = chip->artRoot;
    if (slot.GetObstacle()) piece = slot.GetObstacle()->object;
    if (slot.GetBlock()) piece = slot.GetBlock()->object;
    if (!piece) return;
    AudioAssistant::Shot(Constants::TILES_TAP_SOUND);
    Tween::Punch(piece, Shaken::Position, {0.09f, 0}, kShake, 6);
}

void HammerBoosterHandlerVisitor::ApplyHammerBoost(Slot& slot, std::function<bool()> itemAction,
                                                   std::function<void()> callback) {
    if (!HammeredSlot(slot)) return Refuse(slot);
    if (CoolDown(BoosterType::Hammer)) return;
    // 0.9 + 0.5 = 1.4 seconds of real time, in which further taps start neither a second blow nor
    // a shake.
    SetCoolDown(BoosterType::Hammer, HammerEfffectDuration + PostEfffectDuration);
    slot.Run(HammerRoutine(&slot, std::move(itemAction), std::move(callback)));
}

// Takes everything by value, because the routine goes on long after the tap that started it has
// returned.
Routine HammerBoosterHandlerVisitor::HammerRoutine(Ref<Slot> slot, std::function<bool()> itemAction,
                                                   std::function<void()> callback) {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);   // nobody leaves a level that this blow may win
    Destroy(ContentAssistant::main->GetItem(Constants::HAMMER_BOOSTER_EFFECT, slot->object->Position()),
            HammerEfffectDuration + PostEfffectDuration);
    co_await Seconds(HammerEfffectDuration);
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    ShowEffect(Constants::HAMMER_BOOSTER_CRUSH_EFFECT, *slot);
    Player* player = Player::Instance();
    if (itemAction()) {
        if (player && player->UseBooster(BoosterType::Hammer))
            EventManager::Notify<IBoosterHandler>(
                [](IBoosterHandler& handler) { handler.UseBooster(BoosterType::Hammer, 1); });
        // Runs after any hit, even if the player had no booster to give up.
        callback();
    } else {
        ShakeHead(*slot);
    }
    // Done here too and not left to OnDeactivate, because SetVisitor does nothing while input is
    // locked.
    if (player) player->DeselectBooster(BoosterType::Hammer);
    HUDController::RefreshBoosterButton();
    ControlAssistant::main->SetVisitor(DefaultHandlerVisitor::GetInstance());
}
