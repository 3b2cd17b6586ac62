#pragma once

#include <string>

#include "game/core/Match3Type.h"
#include "game/match3/rules/Match3TaskLogic.h"

// Which level is shared, and whether it may be.
struct Share {
    bool share = false;
    std::string levelId, levelKey;
    Match3Type levelType = Match3Type::Default;
};

// Offers to tell friends of a won level, before anything else comes.
class ShareTaskLogic : public Match3TaskLogic {
 public:
    static constexpr int PRIOR = 25;
    explicit ShareTaskLogic(Share share) : Match3TaskLogic(PRIOR), _share(std::move(share)) {}
    Routine FinishLevelRoutine() override;

 private:
    Share _share;
};
