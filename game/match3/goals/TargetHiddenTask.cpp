#include "game/match3/goals/TargetHiddenTask.h"

Routine TargetHiddenTask::DoCollectAction(CollectItemData data) {
    Accept();
    if (target) co_await Seconds(SendCopy(data, target->Position()));
    Count();
}
