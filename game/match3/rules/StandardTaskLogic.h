#pragma once

#include "game/match3/rules/Match3TaskLogic.h"

// What every level does at its big moments: its windows and its reports. There are none yet.
class StandardTaskLogic : public Match3TaskLogic {
 public:
    static constexpr int MAX_PRIOR = 50;
    StandardTaskLogic() : Match3TaskLogic(MAX_PRIOR) {}
};
