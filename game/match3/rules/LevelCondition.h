#pragma once

#include <string>

#include "game/core/Match3Type.h"

// The address of a level.
struct LevelCondition {
    Match3Type match3Type = Match3Type::Default;
    std::string match3TypeKey;
    int match3Level = 0;
    std::string abGroup;
};
