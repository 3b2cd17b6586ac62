#pragma once

#include "engine/base/Routine.h"
#include "game/match3/pieces/CoverAbility.h"

class ArtRootComponent;
class LiquidBottle;
class Renderer;
class Slot;

// Covers a rectangle of cells and fills with every blow beside it; full, it bursts over the whole board.
class Pumpkin : public CoverAbility {
 public:
    Ref<ArtRootComponent> artRoot;
    Ref<Renderer> luquidRenderer;   // its material shows how full it is
    Ref<LiquidBottle> bottleImpl;

    void ReadCell(const CellData& cell) override;
    void Initialize() override;

    int GetLayer() const override;
    void SetLayer(int) override {}

    bool OnExplode(Interact::Explosion) override { return OnFillTriggerReaction(), true; }
    bool OnMatchNear(int) override { return OnFillTriggerReaction(), true; }
    bool OnClick(IHandlerVisitor& visitor) override;

 private:
    void SetPosition();
    void SetFilled(float share);
    void OnFillTriggerReaction();
    void OnProccesing(LiquidBottle* bottle);
    void OnFilled(LiquidBottle* bottle);
    Routine DestroyField();
    void SelfDestroy();

    int _width = 1, _height = 1;   // cells, from X, Y to the right and down
    int _eventCount = 0;           // of the last blow that counted
};
