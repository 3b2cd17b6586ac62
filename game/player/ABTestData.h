#pragma once

#include <string>

#include "game/core/BaseData.h"

// Which variant of a level this player got. The level loader writes it directly.
struct ABTestData : BaseData {
    std::string groupId;
    int level = 0;
    int variant = 0;
};
