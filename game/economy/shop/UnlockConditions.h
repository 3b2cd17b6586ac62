#pragma once

#include <vector>

#include "game/story/cutscenes/Node.h"

// What must have happened before something of the shop or a training is opened.
using UnlockConditions = std::vector<Ref<Cutscene::ConditionNode>>;

// Asks each of them anew, also after one that does not hold.
inline bool DoAllHold(const UnlockConditions& conditions) {
    bool holds = true;
    for (auto& condition : conditions) {
        if (!condition) continue;
        condition->Update();
        holds = holds && condition->GetState();
    }
    return holds;
}
