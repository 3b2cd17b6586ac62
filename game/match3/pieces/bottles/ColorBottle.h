#pragma once

#include "engine/base/Curve.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/goals/Charge.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/bottles/LiquidBottle.h"

class ColorBottleResource;

// Drinks the fruit on its label. Each time it is full counts for the goal; then it wants the next colour, and after the
// last one it goes. No blow harms it.
class ColorBottle : public Block {
 public:
    std::vector<int> colorEnumeration;   // in their order
    int TargetColor = -1;
    Ref<LiquidBottle> bottleImpl;

    Ref<SpriteRenderer> luquidRenderer;      // shown up to the fill
    Ref<SpriteRenderer> luquidTopRenderer;   // the surface
    Ref<SpriteRenderer> topBottleopRenderer, labelChip;
    Curve luquidScaleCurve;   // how wide the surface is, by the fill
    std::string _filledParamName = "_Filled";

    bool Filled() const { return bottleImpl->Filled(); }

    void ReadCell(const CellData& cell) override;
    void Initialize() override;
    bool ProcessMatchNear(int) override { return true; }
    void TryCrush() override {}
    bool TakesBlows() const override { return false; }
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) override;
    void WhenDestroyed() override;

 private:
    bool IsDrawn(int colour) const;
    void CreateTask();
    void ShowColor(size_t index);
    void ShowFill(float part);
    void Drink(CollectingTask* task);
    void WhenLiquidMoves();
    void WhenLiquidRests();
    void WhenLiquidFlows();
    void WhenFull();
    void WhenEmpty();

    Ref<ColorBottleResource> looks;
    size_t _targetColorIndex = 0;
    Charge charge;
    BusyHold busy;
};
