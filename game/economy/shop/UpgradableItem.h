#pragma once

#include <string>

#include "game/core/Match3Type.h"

// Counts the steps of something that grows with the levels won on one track.
struct UpgradableItem {
    int currentProgress = 0;
    int progress = 0;   // steps in all
    Match3Type match3Type = Match3Type::Default;
    std::string match3TypeKey;
};

struct UpgradableItemWithPrice {
    UpgradableItem upgrade;
};

struct UpgradableItemWithConditions {
    UpgradableItem upgrade;
};
