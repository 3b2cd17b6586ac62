#pragma once

#include <string>

#include "game/core/Match3Type.h"

// Where the player stands on one level track beside the main story.
struct AdditionalMatch3Data {
    Match3Type type = Match3Type::Default;
    std::string key;
    int level = 0;   // the next to play
    int fails = 0;   // at that level
};
