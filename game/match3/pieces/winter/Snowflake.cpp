#include "game/match3/pieces/winter/Snowflake.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(Snowflake) { type.Base<GoalChip>(); }

bool Snowflake::Collect() {
    if (std::exchange(_collected, true)) return false;
    Run(CollectRoutine());
    return true;
}
Routine Snowflake::CollectRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    const bool isCounted = CollectItemData::Report(id, *object, Constants::SNOWFLAKE_COLLECT_EFFECT);
    if (isCounted) AudioAssistant::Shot(Constants::JAM_BOTTOM_SOUND);
    else PoolManager::Show(Constants::SNOWFLAKE_CRUSH_EFFECT, object->Position());
    co_await Leave(isCounted);
}

bool Snowflake::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
