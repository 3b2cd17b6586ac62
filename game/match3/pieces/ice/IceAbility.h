#pragma once

#include "game/match3/pieces/SpriteAbility.h"

// Ice over a chip. It holds the chip in its cell and melts by one layer an event: by a line with the chip, a match
// beside it or a blast. Above strength 3 no line takes the chip.
class IceAbility : public SpriteAbility {
 public:
    int Power = 0;
    void SetPower(int power);

    void ReadCell(const CellData& cell) override;
    void OnFocused() override;   // what lay on it has just been hit: it is not, until the next event
    bool StopsLightning() const override { return Power > 3; }

    bool OnMatch() override { return AttackIce(), true; }
    bool OnExplode(Interact::Explosion) override { return AttackIce(), true; }
    bool OnMatchNear(int nearId) override;
    bool OnClick(IHandlerVisitor& visitor) override;

 private:
    void AttackIce();

    int _eventCountBorn = 0;
};
