/*
 * Waits for a chip to rest in a basket, then lets DoCollect act once; CollectRoutine is the common
 * removal that kinds can run from there.
 */
#include "game/match3/pieces/CollectibleChip.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/view/AudioAssistant.h"

DESCRIBE(CollectibleChip) { type.Base<GoalChip>(); }

void CollectibleChip::Step(float seconds) {
    GoalChip::Step(seconds);
    if (_collecting || !Collector::Holds(*this)) return;
    _collecting = true;
    DoCollect();
}

// The routine keeps just pointers to both texts across its wait, so the texts have to outlive it,
// as literals do.
Routine CollectibleChip::CollectRoutine(const char* effect, std::string_view unwanted) {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    co_await Seconds(0.1f);
    if (!CollectItemData::Report(id, *object, effect) && !unwanted.empty()) Log::Warning("{}", unwanted);
    AudioAssistant::Shot(Match3Engine::Constants::JAM_BOTTOM_SOUND);
    ParentRemove();
    Destroy(object);
}
