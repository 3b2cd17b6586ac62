#pragma once

#include "game/match3/goals/SpawnMiniLogic.h"

// Jars of juice, or ice mushrooms, until the level has seen as many as it wants.
class JuiceMiniLogic : public SpawnMiniLogic {
 public:
    void Initialize(const FieldData& fieldData) override;
    void EachFrame() override;
    void ResetAll() override;

 protected:
    bool WantsMore() const override { return _bornCount < _total && OnField() < _maxOnField; }
    void WhenBorn(Chip&) override { ++_bornCount; }

 private:
    int _total = 0, _bornCount = 0;   // with those that lay there at the start
};
