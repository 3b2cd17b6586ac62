#include "game/analytics/backoffice/sdk/LevelAttemptInfo.h"

#include "game/analytics/backoffice/sdk/CustomParams.h"

namespace BackOfficeSDK {

CustomParams LevelAttemptInfo::toCustomParams() const {
    CustomParams params;
    params.PutInt("BundleVer", BundleVersion)
        .PutString("ABGroup", ABGroup)
        .PutBool("IsTutorial", IsTutorial)
        .PutInt("TypeId", TypeId)
        .PutInt("LevelId", LevelId);
    params.PutInt("Goal1", Goal1).PutInt("Goal2", Goal2).PutInt("Goal3", Goal3).PutInt("Goal4", Goal4);
    params.PutInt("TilesRec1", TilesRec1).PutInt("TilesRec2", TilesRec2).PutInt("TilesRec3", TilesRec3).PutInt("TilesRec4", TilesRec4);
    params.PutInt("StepsLim", StepsLim)
        .PutBool("Completed", Completed)
        .PutInt("AddSteps", AddSteps)
        .PutInt("BoostsOnLvl", BoostsOnLvl)
        .PutInt("BoostsBeforeLvl", BoostsBeforeLvl);
    params.PutInt("UnusedSteps", UnusedSteps)
        .PutInt("GoldValue", GoldValue)
        .PutInt("CoinsSpent", CoinsSpent)
        .PutBool("NewDepositor", NewDepositor)
        .PutDouble("Gross", Gross);
    if (LevelVer != kNoVersion) params.PutInt("LevelVer", LevelVer);
    constexpr int kLongestMissingDate = 3 * DateTimeUtils::SECONDS_IN_DAY;   // 1970 in whatever zone
    if (const int date = static_cast<int>(LevelVerDate.ToSeconds()); date > kLongestMissingDate) params.PutInt("LevelVerDate", date);
    return params;
}

}   // namespace BackOfficeSDK
