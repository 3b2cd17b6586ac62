#pragma once

#include <vector>

#include "engine/base/Routine.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/goals/LevelMiniLogic.h"

// Honey creeps on: after each move that cleared none of it, it takes one more cell. A level that wants all honey gone
// wants the new honey, too.
class HoneyMiniLogic : public LevelMiniLogic, public IHoneyEventHandler {
 public:
    void Initialize(const FieldData& fieldData) override;
    void ResetAll() override;
    void OnHoneyDestroy(HoneyAbility* target, Interact::Explosion type) override;
    void WhenDestroyed() override;

 private:
    void SpawnHoney(int previousMoves, int moves);
    Routine MainRoutine();
    static std::vector<Slot*> FindPlaces();   // one that touches several honeys is there several times
    void StopListening();

    bool _isGoal = false, _isListening = false;
    int _honeyDestoyed = 0;   // since it last could grow; blows with a tool do not count
};
