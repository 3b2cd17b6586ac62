#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/AdditionalMatch3Data.h"

// The extra level tracks that every player has, each with its first level.
class Match3Settings : public Asset {
 public:
    std::vector<AdditionalMatch3Data> match3List;
};
