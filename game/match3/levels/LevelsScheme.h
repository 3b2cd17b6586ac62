#pragma once

#include <string>
#include <vector>

#include "game/core/Match3Type.h"

// Which levels look different for the players of a test group.
struct ABLevelVariant {
    std::string filename;   // the field that takes the place of the level's own
};
struct ABLevel {
    std::string key;   // "st007"
    std::vector<ABLevelVariant> variants;
};
struct ABGroup {
    std::string groupId;
    std::vector<ABLevel> levels;
};
struct LevelSchemeGroup {
    Match3Type type = Match3Type::Default;
    std::string key;
    std::vector<ABGroup> abGroups;
};

struct LevelsScheme {
    std::vector<LevelSchemeGroup> groups;
};
