/*
 * Turns taps and drags into play, with the selected slot as the only thing remembered from one tap
 * to the next. A tap on a piece comes through the base class to OnTap, which gives the piece's own
 * answer or treats it as a tap on the slot. Two taps on neighbours end in the same OnSwap as a
 * drag, which passes the chip to AnimationAssistant or sets off a rocket.
 */
#include "game/match3/input/DefaultHandlerVisitor.h"

#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/input/SwapExtension.h"
#include "game/match3/input/SwapRocketHandlerVisitor.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/SwapRocket.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

static bool IsUsable(const Slot& slot) {
    return SwapExtension::SwapUnlocked(slot) && slot.GetChip() && SwapExtension::SwapUnlocked(*slot.GetChip());
}

void DefaultHandlerVisitor::DeselectSelectedSlot() {
    if (_selectedSlot) _selectedSlot->HideSelection();
    _selectedSlot = nullptr;
}

// Searches round the target and mirrors the side it finds, since a swap is told from the chip: one
// on the target's left has to go right.
Side DefaultHandlerVisitor::GetSwapSide(const Slot& target, const Chip& swapedChip) {
    for (Side side : {Side::Top, Side::Bottom, Side::Right, Side::Left}) {
        const Slot* near = target[side];
        if (near && near->GetChip() == &swapedChip) return Utils::MirrorSide(side);
    }
    return Side::Null;
}

// --- taps

void DefaultHandlerVisitor::OnPress(const Slot& slot) {
    if (IsUsable(slot)) Squash(*slot.GetChip());
}

// With a slot selected, a piece gives up its own answer, so that the tap can finish or cancel the
// pair.
void DefaultHandlerVisitor::OnTap(Slot& slot, Component& piece, const Answer& answer) {
    if (_selectedSlot || answer.IsNone())
        OnClick(&slot);
    else
        Give(answer, piece);
}

void DefaultHandlerVisitor::OnClick(Slot* slot) {
    if (_selectedSlot == slot) {
        if (const Chip* chip = slot->GetChip()) Squash(*chip);
        return DeselectSelectedSlot();
    }
    // The chip may have gone or been tied up since the first tap; then this tap begins a new
    // selection.
    if (_selectedSlot && IsUsable(*_selectedSlot)) {
        Chip* chip = _selectedSlot->GetChip();
        const Side side = GetSwapSide(*slot, *chip);
        if (side != Side::Null) return OnSwap(chip, side);
    }
    DeselectSelectedSlot();
    if (!IsUsable(*slot)) return;
    _selectedSlot = slot;
    slot->ShowSelection();
    AudioAssistant::Shot(Constants::TILES_TAP_SOUND);
}

void DefaultHandlerVisitor::OnClick(Bomb* bomb) {
    Slot* slot = bomb->parentSlot ? bomb->parentSlot->slot.Get() : nullptr;
    if (!slot) return;
    // A first tap selects the bomb or swaps it with a selected neighbour; only a tap on the
    // selected bomb goes on.
    if (_selectedSlot != slot) return OnClick(slot);
    const SessionAssistant& session = *SessionAssistant::main.Get();
    // While the session counts anything as matching or animating, the tap costs no move and only
    // squashes the bomb.
    if (session.matching > 0 || session.animate > 0) {
        Squash(*bomb);
    } else {
        SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - 1);
        bomb->Explode();
    }
    DeselectSelectedSlot();
}

void DefaultHandlerVisitor::OnClick(SwapRocket* rocket) {
    if (SwapRocketHandlerVisitor::CanLaunch(rocket))
        ControlAssistant::main->SetVisitor(SwapRocketHandlerVisitor::GetInstance(rocket));
}

void DefaultHandlerVisitor::OnClick(Panther* panther) {
    if (_selectedSlot) return PieceHandlerVisitor::OnClick(panther);
    const SessionAssistant& session = *SessionAssistant::main.Get();
    if (session.matching == 0 && session.animate == 0) panther->Meow();
}

// --- drags

void DefaultHandlerVisitor::OnSwap(Chip* chip, Side swapSide) {
    if (!chip->parentSlot) return;
    // Two taps pass a plain Chip pointer, for which the compiler never picks the rocket's
    // overload, so the real kind is asked for here.
    if (auto* rocket = dynamic_cast<SwapRocket*>(chip)) return OnSwap(rocket, swapSide);   // it came to a chosen cell
    DeselectSelectedSlot();
    AnimationAssistant::main->SwapChipTo(chip, swapSide);
}

void DefaultHandlerVisitor::OnSwap(SwapRocket* rocket, Side swapSide) {
    if (!SessionAssistant::main->CanIWait()) return;
    DeselectSelectedSlot();
    rocket->Activate(swapSide);
}
