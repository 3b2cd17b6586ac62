#pragma once

#include "game/match3/pieces/GoalChip.h"

// Melts at every match on it or beside it, and in every blast. Three in a row are a match, too.
class Snowflake : public GoalChip {
 public:
    bool Collect();   // once

    bool DoMatch() override { return Collect(); }
    bool DoExplode(Interact::Explosion) override { return Collect(); }
    bool DoMatchNear(int) override { return Collect(); }
    bool DoClick(IHandlerVisitor& visitor) override;

 private:
    Routine CollectRoutine();
    bool _collected = false;
};
