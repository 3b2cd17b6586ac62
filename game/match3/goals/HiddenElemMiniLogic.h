#pragma once

#include "game/match3/goals/LevelMiniLogic.h"

class Gnome;

// The pictures below the grass: each is collected when the last grass over it is gone.
class HiddenElemMiniLogic : public LevelMiniLogic {
 public:
    int CollectedCount() const { return _collectedCount; }   // spare
    int NeedCollectCount() const { return _needCount; }

    bool IsComplete() const override;
    void Initialize(const FieldData& fieldData) override;
    void EachFrame() override;
    void ResetAll() override;

 private:
    bool IsCovered(const Gnome& gnome) const;
    void Collect(Gnome& gnome);
    Routine FinishRoutine();

    int _prevJelliesCount = 0, _collectedCount = 0, _needCount = 0;
};
