#include "game/core/GameSettings.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GeneralSettings.h"

DESCRIBE(GameSettings::SFUEMatch3Arrow) {
    type.Field("enable", &GameSettings::SFUEMatch3Arrow::enable);
    type.Field("maxLevel", &GameSettings::SFUEMatch3Arrow::maxLevel);
}
DESCRIBE(GameSettings::InviteFriendsInfo) {
    type.Field("enableInviteFriends", &GameSettings::InviteFriendsInfo::enableInviteFriends);
}
DESCRIBE(GameSettings::SharingInfo) {
    type.Field("enableShare", &GameSettings::SharingInfo::enableShare);
    type.Field("enableFBShare", &GameSettings::SharingInfo::enableFBShare);
    type.Field("enableMatch3Share", &GameSettings::SharingInfo::enableMatch3Share);
    type.Field("enableBrambuShare", &GameSettings::SharingInfo::enableBrambuShare);
    type.Field("enableNativeShare", &GameSettings::SharingInfo::enableNativeShare);
    type.Field("enableNativeShareSettingsWindow", &GameSettings::SharingInfo::enableNativeShareSettingsWindow);
}
DESCRIBE(GameSettings::DealForFail) {
    type.Field("PackageIndex", &GameSettings::DealForFail::PackageIndex);
    type.Field("BombsCount", &GameSettings::DealForFail::BombsCount);
    type.Field("DynamiteCount", &GameSettings::DealForFail::DynamiteCount);
    type.Field("WarheadsCount", &GameSettings::DealForFail::WarheadsCount);
    type.Field("LightningCount", &GameSettings::DealForFail::LightningCount);
    type.Field("HammerCount", &GameSettings::DealForFail::HammerCount);
    type.Field("price", &GameSettings::DealForFail::price);
    type.Field("time", &GameSettings::DealForFail::time);
    type.Field("moves", &GameSettings::DealForFail::moves);
}
DESCRIBE(GameSettings::SpeedUpPrice) {
    type.Field("timeLeft", &GameSettings::SpeedUpPrice::timeLeft);
    type.Field("priceValue", &GameSettings::SpeedUpPrice::priceValue);
}
DESCRIBE(GameSettings) {
    type.Base<Asset>();
    type.Field("maxHearts", &GameSettings::maxHearts);
    type.Field("oneHeartPrice", &GameSettings::oneHeartPrice);
    type.Field("heartRecoveryTime", &GameSettings::heartRecoveryTime);
    type.Field("facebook_login_reward_coins", &GameSettings::facebook_login_reward_coins);
    type.Field("maxQuest", &GameSettings::maxQuest);
    type.Field("maxMatch3Levels", &GameSettings::maxMatch3Levels);
    type.Field("fueRecustomizationName", &GameSettings::fueRecustomizationName);
    type.Field("fueRecustomizationMatch3Level", &GameSettings::fueRecustomizationMatch3Level);
    type.Field("fueRecustomizationBuildingName", &GameSettings::fueRecustomizationBuildingName);
    type.Field("fueHistoryPhotosName", &GameSettings::fueHistoryPhotosName);
    type.Field("fueHistoryPhotosMatch3Level", &GameSettings::fueHistoryPhotosMatch3Level);
    type.Field("match3DefaultArrow", &GameSettings::match3DefaultArrow);
    type.Field("match3AdditionalArrow", &GameSettings::match3AdditionalArrow);
    type.Field("inviteFriendsSettings", &GameSettings::inviteFriendsSettings);
    type.Field("sharingSettings", &GameSettings::sharingSettings);
    type.Field("rewardDays", &GameSettings::rewardDays);
    type.Field("failDeals", &GameSettings::failDeals);
    type.Field("speedUpPrices", &GameSettings::speedUpPrices);
    type.Field("videoMoves", &GameSettings::videoMoves);
    type.Field("videoMovesAtEnd", &GameSettings::videoMovesAtEnd);
    type.Field("videoCoins", &GameSettings::videoCoins);
    type.Field("ScreenNeverSleep", &GameSettings::ScreenNeverSleep);
    type.Field("testFunctionality", &GameSettings::testFunctionality);
    type.Field("useNextButtonInMatch3", &GameSettings::useNextButtonInMatch3);
    type.Field("minSupportedVersion", &GameSettings::minSupportedVersion);
    type.Field("googlePlayButton", &GameSettings::googlePlayButton);
    type.Field("skipEndButton", &GameSettings::skipEndButton);
}

bool GameSettings::IsTest() const {
    GeneralSettings* general = ResourceManager::GetGeneralSettings();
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
