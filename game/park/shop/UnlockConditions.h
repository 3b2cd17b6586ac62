#pragma once

#include <vector>

#include "game/core/Node.h"

// What must have happened before something of the shop or a training is opened.
using UnlockConditions = std::vector<Ref<Cutscene::ConditionNode>>;

bool DoAllHold(const UnlockConditions& conditions);   // asks each of them anew, also after one that does not hold
