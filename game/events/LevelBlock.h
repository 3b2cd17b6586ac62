#pragma once

#include <string>
#include <vector>

#include "game/core/Match3Type.h"

// The endless run of levels on one track.
struct LevelBlock {
    Match3Type blockType = Match3Type::Default;
    std::string blockKey;
    int stage = 0;          // completed ones
    int currentLevel = 0;
    int minLevel = 0;       // of the current stage
    int maxLevel = 0;
    std::vector<int> randomGeneratedLevels;   // the last one is the level to play

    int GetGeneratedLevelsCount() const { return static_cast<int>(randomGeneratedLevels.size()); }   // spare
    int GetLastLevel() const { return randomGeneratedLevels.empty() ? 0 : randomGeneratedLevels.back(); }
};
