#pragma once

#include "game/match3/pieces/SpriteAbility.h"

// Boards nailed over a cell or a chip. They lose a board with every event that hits them or a neighbour.
class BlockAbility : public SpriteAbility {
 public:
    void ReadCell(const CellData& cell) override;
    void Initialize() override;
    void OnFocused() override;
    bool StopsLightning() const override { return true; }

    bool OnExplode(Interact::Explosion) override { return Attack(), true; }
    bool OnMatchNear(int) override { return Attack(), true; }
    bool OnClick(IHandlerVisitor& visitor) override;
    bool OnSwap(IHandlerVisitor& visitor, Side swapSide) override;

    void WhenDestroyed() override;

 private:
    void Attack();

    int _powerLevel = 0;
    int _eventCountBorn = 0;
};
