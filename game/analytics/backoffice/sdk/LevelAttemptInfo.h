#pragma once

#include <limits>
#include <string>

#include "game/core/DateTimeUtils.h"

namespace BackOfficeSDK {

class CustomParams;

// An attempt at a level, as the SDK has a record of its own for it.
struct LevelAttemptInfo {
    static constexpr int kNoVersion = std::numeric_limits<int>::min();

    int BundleVersion = 0;
    std::string ABGroup;
    bool IsTutorial = false;
    int TypeId = 0, LevelId = 0;
    int Goal1 = 0, Goal2 = 0, Goal3 = 0, Goal4 = 0;
    int TilesRec1 = 0, TilesRec2 = 0, TilesRec3 = 0, TilesRec4 = 0;
    int StepsLim = 0;
    bool Completed = false;
    int AddSteps = 0, BoostsOnLvl = 0, BoostsBeforeLvl = 0, UnusedSteps = 0, GoldValue = 0, CoinsSpent = 0;
    bool NewDepositor = false;
    double Gross = 0;
    int LevelVer = kNoVersion;
    DateTime LevelVerDate;

    CustomParams toCustomParams() const;
};

}   // namespace BackOfficeSDK
