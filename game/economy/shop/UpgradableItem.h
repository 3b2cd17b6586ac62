#pragma once

#include <string>

#include "game/core/Match3Type.h"

// Counts the steps of something that grows with the levels won on one track.
struct UpgradableItem {
    int currentProgress = 0;
    int progress = 0;   // steps in all
    Match3Type match3Type = Match3Type::Default;
    std::string match3TypeKey;

    // A level was won: a step further, when it was one of this track and steps are missing.
    void TryIncreaseProgressByLevelComplete(Match3Type type, const std::string& key) {
        if (currentProgress < progress && type == match3Type && key == match3TypeKey) ++currentProgress;
    }
};

struct UpgradableItemWithPrice {
    UpgradableItem upgrade;
};

struct UpgradableItemWithConditions {
    UpgradableItem upgrade;
};
