#pragma once

#include "game/match3/goals/SpawnMiniLogic.h"

// Acorns, for the whole level. The win does not wait for them.
class NutsMiniLogic : public SpawnMiniLogic {
 public:
    void Initialize(const FieldData& fieldData) override;

 protected:
    bool WantsMore() const override { return OnField() < _maxOnField; }
    void WhenBorn(Chip& chip) override;

 private:
    bool _ice = false;   // they come frozen
};
