#pragma once

#include "game/match3/goals/CollectingTask.h"

// What a piece on the board wants to be filled with. The level can be won without it.
class TargetHiddenTask : public CollectingTask {
 public:
    Ref<SceneObject> target;   // where the pieces fly to

    TargetHiddenTask(int id, int need, SceneObject* target) : CollectingTask(id, need), target(target) {}
    bool Main() const override { return false; }

 protected:
    Routine DoCollectAction(CollectItemData data) override;
};
