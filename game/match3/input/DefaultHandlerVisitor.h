#pragma once

#include "game/match3/input/PieceHandlerVisitor.h"

// Normal play: a drag swaps two neighbours, and so do two taps. A bomb that is tapped twice goes off.
class DefaultHandlerVisitor : public PieceHandlerVisitor {
 public:
    static DefaultHandlerVisitor& GetInstance() { return World::Current().Part<DefaultHandlerVisitor>(); }

    void OnDeactivate() override { DeselectSelectedSlot(); }
    void DeselectSelectedSlot();
    static Side GetSwapSide(const Slot& target, const Chip& swapedChip);   // Null when they are no neighbours

    void OnPress(const Slot& slot) override;
    using PieceHandlerVisitor::OnClick;
    void OnClick(Slot* slot) override;
    void OnClick(Bomb* bomb) override;
    void OnClick(SwapRocket* rocket) override;
    void OnClick(Panther* panther) override;
    using PieceHandlerVisitor::OnSwap;
    void OnSwap(Chip* chip, Side swapSide) override;
    void OnSwap(SwapRocket* rocket, Side swapSide) override;

 protected:
    void OnTap(Slot& slot, Component& piece, const Answer& answer) override;

 private:
    Ref<Slot> _selectedSlot;
};
