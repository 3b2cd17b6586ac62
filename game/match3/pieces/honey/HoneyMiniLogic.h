#pragma once

#include <set>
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
    Routine MainRoutine(int moves);
    static std::vector<Slot*> FindPlaces();   // one that touches several honeys is there several times
    void StopListening();

    bool _isGoal = false, _isListening = false;
    // Which moves cleared some, by the moves that were left after them. Who plays quickly has several on the way at once.
    // Blows with a tool do not count.
    std::set<int> _honeyDestoyed;
};
