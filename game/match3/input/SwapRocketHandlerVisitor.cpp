#include "game/match3/input/SwapRocketHandlerVisitor.h"

#include "game/match3/board/Constants.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/input/DefaultHandlerVisitor.h"
#include "game/match3/input/SwapExtension.h"
#include "game/match3/powerups/SwapRocket.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

static void PlayOn() { ControlAssistant::main->SetVisitor(DefaultHandlerVisitor::GetInstance()); }

SwapRocketHandlerVisitor& SwapRocketHandlerVisitor::GetInstance(SwapRocket* selectedRocket) {
    auto& instance = World::Current().Part<SwapRocketHandlerVisitor>();
    instance._selectedRocket = selectedRocket;
    return instance;
}

bool SwapRocketHandlerVisitor::CanLaunch(const SwapRocket* rocket) {
    return rocket && rocket->parentSlot && SwapExtension::SwapUnlocked(*rocket) &&
           SwapExtension::SwapUnlocked(*rocket->parentSlot->slot);
}

Side SwapRocketHandlerVisitor::GetSwapSide(const Slot& targetSlot, const SwapRocket& rocket) {
    if (targetSlot.y == rocket.Y()) return targetSlot.x < rocket.X() ? Side::Left : Side::Right;
    if (targetSlot.x == rocket.X()) return targetSlot.y < rocket.Y() ? Side::Bottom : Side::Top;
    return Side::Null;
}

void SwapRocketHandlerVisitor::OnActivate() {
    _selectedSlot = _selectedRocket->parentSlot->slot;
    _selectedSlot->ShowSelection();
    AudioAssistant::Shot(Constants::TILES_TAP_SOUND);
}
void SwapRocketHandlerVisitor::OnDeactivate() {
    if (_selectedSlot) _selectedSlot->HideSelection();
    _selectedSlot = nullptr;
    _selectedRocket = nullptr;
}

void SwapRocketHandlerVisitor::OnClick(Slot* slot) {
    if (!_selectedRocket) return PlayOn();   // something else has taken it
    if (!CanLaunch(_selectedRocket)) return;
    const Side side = GetSwapSide(*slot, *_selectedRocket);
    if (side == Side::Null)
        ShowEffect(Constants::POKE_CHIP_EFFECT, *slot);
    else
        _selectedRocket->Activate(side);
    PlayOn();
}

void SwapRocketHandlerVisitor::OnClick(SwapRocket* rocket) {
    if (rocket == _selectedRocket || !CanLaunch(rocket)) return PlayOn();
    ControlAssistant::main->SetVisitor(DefaultHandlerVisitor::GetInstance());
    ControlAssistant::main->SetVisitor(GetInstance(rocket));
}

void SwapRocketHandlerVisitor::OnSwap(Chip* chip, Side swapSide) {
    if (!chip->parentSlot) return;
    AnimationAssistant::main->SwapChipTo(chip, swapSide);
    PlayOn();
}
void SwapRocketHandlerVisitor::OnSwap(SwapRocket* rocket, Side swapSide) {
    rocket->Activate(swapSide);
    PlayOn();
}
