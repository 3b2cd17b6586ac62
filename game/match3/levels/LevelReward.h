#pragma once

#include "game/core/SoftCurrencyType.h"

// One thing that a won level gives.
struct LevelReward {
    SoftCurrencyType type = SoftCurrencyType::Coins;
    int count = 0;
};
