#pragma once

#include "game/match3/pieces/SpriteAbility.h"

// Rope around a chip. It ties the chip to its cell until it is cut, by a line with the chip, a match beside it or a
// blast. As a goal it counts by the strength that it began with.
class LockAbility : public SpriteAbility {
 public:
    void ReadCell(const CellData& cell) override;
    void Initialize() override;

    bool OnMatch() override { return AttackLock(); }
    bool OnExplode(Interact::Explosion) override { return AttackLock(); }
    bool OnMatchNear(int nearId) override;
    bool OnClick(IHandlerVisitor& visitor) override;
    bool OnSwap(IHandlerVisitor& visitor, Side swapSide) override;

 private:
    bool AttackLock();

    int _power = 0, _lockType = 0;
    int _eventCountBorn = 0;
};
