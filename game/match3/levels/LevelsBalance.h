#pragma once

#include <string>
#include <vector>

#include "game/core/Match3Type.h"
#include "game/match3/levels/LevelReward.h"

// How long a level lasts and what it gives: a row beside its field.
struct LevelBalance {
    std::string levelId;   // its field, "st007", or that of a variant
    int steps = 0;         // moves
    int time = 0;          // seconds, for levels without moves
    int capacity = 0;      // of the energy bottle
    int coins = 0;
    bool withoutReward = false;   // no star
    std::vector<LevelReward> levelRewards;
    int boosterStep = 0;   // moves before the boosters from the start window come to the board
    bool share = false;
    int levelVersion = 0, levelDate = 0;   // for the statistics
    int d = 0;                             // how hard it is meant to be
};

// All levels of one track. The main story is the one Default track, with an empty key.
struct LevelBalanceGroup {
    Match3Type type = Match3Type::Default;
    std::string key;
    int typeId = 0;
    std::vector<LevelBalance> levels;
};

struct LevelsBalance {
    std::vector<LevelBalanceGroup> groups;
};
