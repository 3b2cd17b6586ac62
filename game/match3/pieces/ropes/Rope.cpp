#include "game/match3/pieces/ropes/Rope.h"

#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

int Rope::GoalOf(int power) {
    return power == 1 ? Constants::OneLevelLock : power == 2 ? Constants::TwoLevelLock
                                                             : -1;
}

void Rope::ShowCut(const SceneObject& rope) {
    ContentAssistant::main->GetItem(Constants::LOCK_CRUSH_EFFECT, rope.Position());
    AudioAssistant::Shot(Constants::LOCK_CRUSH_SOUND);
}

void Rope::Report(int goal, SceneObject& rope) {
    const bool isSingle = goal == Constants::OneLevelLock;
    CollectItemData::Report(goal, rope, isSingle ? Constants::ONE_LEVEL_LOCK_COLLECT_EFFECT : Constants::TWO_LEVEL_LOCK_COLLECT_EFFECT);
}
