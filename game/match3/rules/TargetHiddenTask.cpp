/*
 * Accepts the item at once but counts it only after the seconds that SendCopy returns; without a
 * target it counts straight away.
 */
#include "game/match3/rules/TargetHiddenTask.h"

Routine TargetHiddenTask::DoCollectAction(CollectItemData data) {
    Accept();
    if (target) co_await Seconds(SendCopy(data, target->Position()));
    Count();
}
