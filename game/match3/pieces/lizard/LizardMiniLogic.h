#pragma once

#include <vector>

#include "engine/base/Routine.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/goals/LevelMiniLogic.h"

class Chip;
class Lizard;
class Slot;

// After each move all lizards climb by one cell, and new ones come out of the holes. One that is at the top already runs
// away, and the level is lost, until the player calls them back.
class LizardMiniLogic : public LevelMiniLogic {
 public:
    static constexpr float swapDuration = 0.2f;   // seconds of a climb

    void Initialize(const FieldData& fieldData) override;
    void ResetAll() override;
    int NeedCollectCount() const { return _total; }

    void MoveLizardsDown(int steps);
    bool HasCanRunAwayLizards() const;
    void ForceFailLevel();

 private:
    Routine MainRoutine();
    Routine FailRoutine();
    bool Climb();   // false: one found no cell above
    Routine Swap(Ref<Chip> lizard, Ref<Slot> target);
    void AddLizardOnField(int count);

    int _maxOnField = 0;
    int _total = 0, _bornCount = 0;   // of the whole level, with those that stood there at the start
    int _prevMovesCount = 0;
    BusyCounter _movingCounter;
};
