#pragma once

#include <string>

#include "engine/assets/Asset.h"

// The balance of the daily presents.
struct DailyBonusSettings : Asset {
    bool newDailyBonus = true;
    bool oldDailyBonus = false;          // a gift for coming back after some days
    int circleSize = 7;                  // days; each has its pack "DailyBonus1", "DailyBonus2" ...
    int minimalLevel = 5;
    std::string cutsceneName;            // the scene that shows the notice board for the first time
    int offsetFixed = 43200;             // the first reminder, in seconds after midnight of the last claim
    int offset24 = 86400;                // the second one, after the game was left
    int minOffsetDifference = 7200;      // there is no second one closer to the first
    bool activateLocalBonusSystem = false;
};
