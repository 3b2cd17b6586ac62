#include "game/analytics/AnalyticsSettings.h"

#include "engine/base/Describe.h"
#include "game/analytics/milestones/VostrelTrackerSettings.h"
#include "game/core/GeneralSettings.h"

using Settings = AnalyticsSettings;

DESCRIBE(AnalyticsEnums::SNTypeEnum) {
    using Kind = AnalyticsEnums::SNTypeEnum;
    type.Value("UNDEFINED", Kind::UNDEFINED);
    type.Value("MOBILE_ANDROID", Kind::MOBILE_ANDROID);
    type.Value("MOBILE_IPHONE", Kind::MOBILE_IPHONE);
    type.Value("FACEBOOK", Kind::FACEBOOK);
    type.Value("VK", Kind::VK);
}
DESCRIBE(AnalyticsEnums::ClientType) {
    using Kind = AnalyticsEnums::ClientType;
    type.Value("UNDEFINED", Kind::UNDEFINED);
    type.Value("WEB", Kind::WEB);
    type.Value("IPHONE", Kind::IPHONE);
    type.Value("ANDROID", Kind::ANDROID);
}
DESCRIBE(AnalyticsSettings::PlatformSettings) {
    using Platform = Settings::PlatformSettings;
    type.Fields<&Platform::platformId, &Platform::gameId, &Platform::snType, &Platform::clientType>();
}
DESCRIBE(AnalyticsSettings::BrenwickTraceBackSettings) { type.Field<&Settings::BrenwickTraceBackSettings::appKey>(); }
DESCRIBE(AnalyticsSettings::VostrelBackofficeSettings) {
    using Office = Settings::VostrelBackofficeSettings;
    type.Fields<&Office::updateTime, &Office::logEnable, &Office::urlTest, &Office::urlProd,
                &Office::authorizationTokenTest, &Office::authorizationTokenProd, &Office::encryptData,
                &Office::charOffset>();
}
DESCRIBE(AnalyticsSettings::GorlundBackofficeSettings) {
    using Gorlund = Settings::GorlundBackofficeSettings;
    type.Fields<&Gorlund::logEnable, &Gorlund::PRODUCTION_APP_KEY, &Gorlund::DEVELOP_APP_KEY>();
}
DESCRIBE(AnalyticsSettings::DTDPlatform) {
    type.Value("Android", Settings::DTDPlatform::Android);
    type.Value("iOS", Settings::DTDPlatform::iOS);
    type.Value("MacOS", Settings::DTDPlatform::MacOS);
    type.Value("Windows", Settings::DTDPlatform::Windows);
    type.Value("WebGL", Settings::DTDPlatform::WebGL);
    type.Value("WinStore", Settings::DTDPlatform::WinStore);
}
DESCRIBE(AnalyticsSettings::DTDCredentials) {
    type.Fields<&Settings::DTDCredentials::Platform, &Settings::DTDCredentials::Key,
                &Settings::DTDCredentials::Secret>();
}
DESCRIBE(AnalyticsSettings::DevToDevSettings) {
    using DevToDev = Settings::DevToDevSettings;
    type.Fields<&DevToDev::androidCredentials, &DevToDev::iosCredentials, &DevToDev::webCredentials,
                &DevToDev::firebaseId, &DevToDev::logEnable>();
}
DESCRIBE(AnalyticsSettings::AdjustLogLevel) {
    using Level = Settings::AdjustLogLevel;
    type.Value("Verbose", Level::Verbose);
    type.Value("Debug", Level::Debug);
    type.Value("Info", Level::Info);
    type.Value("Warn", Level::Warn);
    type.Value("Error", Level::Error);
    type.Value("Assert", Level::Assert);
    type.Value("Suppress", Level::Suppress);
}
DESCRIBE(AnalyticsSettings::AppSecret) {
    type.Fields<&Settings::AppSecret::secretId, &Settings::AppSecret::info1, &Settings::AppSecret::info2,
                &Settings::AppSecret::info3, &Settings::AppSecret::info4>();
}
DESCRIBE(AnalyticsSettings::AdjustSettings) {
    using Adjust = Settings::AdjustSettings;
    type.Fields<&Adjust::eventBuffering, &Adjust::sendInBackGround, &Adjust::launchDeferredDeepLink, &Adjust::logLevel,
                &Adjust::androidAppKey, &Adjust::iosAppKey, &Adjust::webAppKey, &Adjust::androidAppSecret,
                &Adjust::iosAppSecret, &Adjust::webAppSecret>();
}
DESCRIBE(AnalyticsSettings) {
    type.Base<Asset>();
    type.Fields<&Settings::disable, &Settings::_platformSettings, &Settings::_brenwickTraceBackSettings,
                &Settings::vostrelSettings, &Settings::devToDevSettings, &Settings::gorlundSettings,
                &Settings::vostrelTrackerSettings, &Settings::adjustSettings, &Settings::webUrl>();
}

// Players' builds tell nothing about what they send, and scramble it; those that test against a server may do as they like.
static bool IsForPlayers() {
    const GeneralSettings* general = GeneralSettings::Find();
    return general && general->IsProductionBuild();
}
static bool IsForPlayersOnly() { return IsForPlayers() && !GeneralSettings::Find()->serverTestMode; }

bool AnalyticsSettings::Disable() const { return !IsForPlayers() && disable; }

const AnalyticsSettings::PlatformSettings* AnalyticsSettings::GetPlatformSettings(const std::string& platformId) const {
    for (const PlatformSettings& platform : _platformSettings)
        if (platform.platformId == platformId) return &platform;
    return nullptr;
}

const std::string& AnalyticsSettings::VostrelBackofficeSettings::url() const { return IsForPlayers() ? urlProd : urlTest; }
const std::string& AnalyticsSettings::VostrelBackofficeSettings::AuthorizationToken() const {
    return IsForPlayers() ? authorizationTokenProd : authorizationTokenTest;
}
bool AnalyticsSettings::VostrelBackofficeSettings::EncryptData() const { return IsForPlayersOnly() || encryptData; }
bool AnalyticsSettings::VostrelBackofficeSettings::LogEnable() const { return !IsForPlayersOnly() && logEnable; }
bool AnalyticsSettings::GorlundBackofficeSettings::LogEnable() const { return !IsForPlayers() && logEnable; }
bool AnalyticsSettings::DevToDevSettings::LogEnable() const { return !IsForPlayers() && logEnable; }
