#pragma once

#include "game/match3/goals/LevelMiniLogic.h"

// Helps a player who has lost a level often. No level asks for it yet.
class Analyzer : public LevelMiniLogic {
 public:
    bool IsComplete() const override { return true; }
    void StartLevel() {}
};
