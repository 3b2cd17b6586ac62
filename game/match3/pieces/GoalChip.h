#pragma once

#include "engine/base/Routine.h"
#include "game/match3/board/Chip.h"

// A chip of a special kind. Others find it by that kind, as GetCachedItems<Snowflake>(), and who sends such pieces hears
// when one comes and goes.
class GoalChip : public Chip {
 public:
    void WhenCreated() override;
    void WhenDestroyed() override;

 protected:
    // Its end: at once when a goal took it, else it bursts.
    //   co_await Leave(CollectItemData::Report(id, *object, effect));
    Routine Leave(bool isCounted);
};
