#pragma once

#include "game/match3/input/PieceHandlerVisitor.h"

// A rocket was tapped: the next tap says where it flies to.
class SwapRocketHandlerVisitor : public PieceHandlerVisitor {
 public:
    static SwapRocketHandlerVisitor& GetInstance(SwapRocket* selectedRocket);
    static bool CanLaunch(const SwapRocket* rocket);
    static Side GetSwapSide(const Slot& targetSlot, const SwapRocket& rocket);   // Null off its row and column

    void OnActivate() override;
    void OnDeactivate() override;

    using PieceHandlerVisitor::OnClick;
    void OnClick(Slot* slot) override;
    void OnClick(SwapRocket* rocket) override;
    using PieceHandlerVisitor::OnSwap;
    void OnSwap(Chip* chip, Side swapSide) override;
    void OnSwap(SwapRocket* rocket, Side swapSide) override;

 protected:
    void OnTap(Slot& slot, Component&, const Answer&) override { OnClick(&slot); }

 private:
    Ref<SwapRocket> _selectedRocket;
    Ref<Slot> _selectedSlot;   // its cell, which it may have left
};
