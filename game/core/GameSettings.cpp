#include "game/core/GameSettings.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/GeneralSettings.h"

DESCRIBE(GameSettings::SFUEMatch3Arrow) {
    type.Fields<&GameSettings::SFUEMatch3Arrow::enable, &GameSettings::SFUEMatch3Arrow::maxLevel,
                &GameSettings::SFUEMatch3Arrow::maxLevelAtPlay>();
}
DESCRIBE(GameSettings::InviteFriendsInfo) {
    type.Field<&GameSettings::InviteFriendsInfo::enableInviteFriends>();
}
DESCRIBE(GameSettings::SharingInfo) {
    type.Fields<&GameSettings::SharingInfo::enableShare, &GameSettings::SharingInfo::enableFBShare,
                &GameSettings::SharingInfo::enableMatch3Share, &GameSettings::SharingInfo::enableBrambuShare,
                &GameSettings::SharingInfo::enableNativeShare,
                &GameSettings::SharingInfo::enableNativeShareSettingsWindow>();
}
DESCRIBE(GameSettings::DealForFail) {
    type.Fields<&GameSettings::DealForFail::PackageIndex, &GameSettings::DealForFail::BombsCount,
                &GameSettings::DealForFail::DynamiteCount, &GameSettings::DealForFail::WarheadsCount,
                &GameSettings::DealForFail::LightningCount, &GameSettings::DealForFail::HammerCount,
                &GameSettings::DealForFail::price, &GameSettings::DealForFail::time,
                &GameSettings::DealForFail::moves>();
}
DESCRIBE(GameSettings::SpeedUpPrice) {
    type.Fields<&GameSettings::SpeedUpPrice::timeLeft, &GameSettings::SpeedUpPrice::priceValue>();
}
DESCRIBE(GameSettings) {
    type.Base<Asset>();
    type.Fields<&GameSettings::maxHearts, &GameSettings::oneHeartPrice, &GameSettings::heartRecoveryTime,
                &GameSettings::facebook_login_reward_coins, &GameSettings::maxQuest, &GameSettings::maxMatch3Levels,
                &GameSettings::fueRecustomizationName, &GameSettings::fueRecustomizationMatch3Level,
                &GameSettings::fueRecustomizationBuildingName, &GameSettings::fueHistoryPhotosName,
                &GameSettings::fueHistoryPhotosMatch3Level, &GameSettings::match3DefaultArrow,
                &GameSettings::match3AdditionalArrow, &GameSettings::inviteFriendsSettings,
                &GameSettings::sharingSettings, &GameSettings::rewardDays, &GameSettings::failDeals,
                &GameSettings::speedUpPrices, &GameSettings::videoMoves, &GameSettings::videoMovesAtEnd,
                &GameSettings::videoCoins, &GameSettings::ScreenNeverSleep, &GameSettings::testFunctionality,
                &GameSettings::useNextButtonInMatch3, &GameSettings::minSupportedVersion,
                &GameSettings::googlePlayButton, &GameSettings::skipEndButton>();
}

bool GameSettings::IsTest() const {
    GeneralSettings* general = GeneralSettings::Find();
    if (!general) return false;
    return general->serverTestMode || (testFunctionality && !general->IsProductionBuild());
}

int GameSettings::GetMaxMatch3Level(Match3Type type, std::string_view key) const {
    for (auto& track : maxMatch3Levels)
        if (track.type == type && track.key == key) return track.level;
    if (IsDebugMode()) Log::Error("Not Found max Match3 level");
    return 0;
}

void GameSettings::AddMaxMatch3Level(Match3Type type, std::string key, int maxLevel) {
    maxMatch3Levels.push_back({type, std::move(key), maxLevel, 0});
}

int GameSettings::GetSpeedUpPrice(int timeLeft) const {
    for (auto& price : speedUpPrices)
        if (price.timeLeft <= timeLeft) return price.priceValue;
    return 0;
}
