#pragma once

#include <string>
#include <vector>

#include "game/core/Match3Type.h"

// The level track that fills a chest, and how full it is.
struct ChestMatch3Data {
    Match3Type type = Match3Type::Default;
    std::string key;
    std::vector<int> rewardIndexex;
    int step = 0;   // levels for one chest
    bool cutsceneViewed = false;
    bool lockChest = false;
};
