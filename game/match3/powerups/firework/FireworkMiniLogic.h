#pragma once

#include "game/match3/goals/SpawnMiniLogic.h"

// Fireworks, for the whole level. The win does not wait for them.
class FireworkMiniLogic : public SpawnMiniLogic {
 public:
    void Initialize(const FieldData& fieldData) override;

 protected:
    bool WantsMore() const override { return OnField() < _maxOnField; }
    void WhenBorn(Chip&) override {}
};
