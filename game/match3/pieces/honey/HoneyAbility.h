#pragma once

#include "game/match3/pieces/CoverAbility.h"

class ArtRootComponent;
class BorderedTile;
class Slot;

// Honey over a cell. Nothing moves in it; a match beside it or a blast clears it at once. HoneyMiniLogic makes it grow.
class HoneyAbility : public CoverAbility {
 public:
    Ref<BorderedTile> _border;   // runs together with the honey around it
    Ref<ArtRootComponent> _artRoot;

    void Initialize() override;
    void UpdateBorder();
    static void UpdateNearHoney(const Slot& slot);   // after honey came or went there

    int GetLayer() const override;
    void SetLayer(int layer) override;
    void OnFocused() override;
    bool StopsLightning() const override { return true; }

    bool OnExplode(Interact::Explosion type) override { return Attack(type), true; }
    bool OnMatchNear(int) override { return Attack(Interact::Explosion::Fire), true; }
    bool OnClick(IHandlerVisitor& visitor) override;
    bool OnSwap(IHandlerVisitor& visitor, Side swapSide) override;

    void WhenDestroyed() override;

 private:
    void Attack(Interact::Explosion type);
};
