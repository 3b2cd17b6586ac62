/*
 * Picks the cell for a dragon rocket by walking through the open main goals in the order of the
 * level's task list and asking DragonTargetFinder for one cell.
 */
#include "game/match3/powerups/dragon/DragonRocketMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/rules/CollectLevelLogic.h"

DESCRIBE(DragonRocketMiniLogic) { type.Base<LevelMiniLogic>(); }

void DragonRocketMiniLogic::ResetAll() {
    LevelMiniLogic::ResetAll();
    TargetBanlist.Clear();
}

std::vector<int> DragonRocketMiniLogic::GetTargetIdlist() const {
    std::vector<int> open;
    // Other kinds of level fail the cast and give an empty list, which leads to any fruit.
    if (const auto* level = dynamic_cast<const CollectLevelLogic*>(SessionAssistant::logic.Get().Get()))
        for (auto& task : level->TaskList)
            if (task->Main() && !task->Complete()) open.push_back(task->TargetId);
    return open;
}

Slot* DragonRocketMiniLogic::GetTarget() const {
    const std::vector<int> open = GetTargetIdlist();
    if (open.empty()) return GetTarget(Match3Engine::Constants::Null);
    // The finder falls back to fruit itself, so a later goal is tried when an earlier one has no
    // finder, or when neither its cells nor fruit are found.
    for (int goal : open)
        if (Slot* target = GetTarget(goal)) return target;
    return nullptr;
}

Slot* DragonRocketMiniLogic::GetTarget(int targetID) const {
    std::vector<Slot*> found;
    DragonTargetFinder::Get(found, targetID, 1, TargetBanlist);
    return found.empty() ? nullptr : found.front();
}
