#include "game/analytics/AnalyticsSettings.h"

#include "engine/base/Describe.h"
#include "game/analytics/milestones/VostrelTrackerSettings.h"
#include "game/content/bundles/ResourceManager.h"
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
    type.Field("platformId", &Platform::platformId);
    type.Field("gameId", &Platform::gameId);
    type.Field("snType", &Platform::snType);
    type.Field("clientType", &Platform::clientType);
}
DESCRIBE(AnalyticsSettings::BrenwickTraceBackSettings) { type.Field("appKey", &Settings::BrenwickTraceBackSettings::appKey); }
DESCRIBE(AnalyticsSettings::VostrelBackofficeSettings) {
    using Office = Settings::VostrelBackofficeSettings;
    type.Field("updateTime", &Office::updateTime);
    type.Field("logEnable", &Office::logEnable);
    type.Field("urlTest", &Office::urlTest);
    type.Field("urlProd", &Office::urlProd);
    type.Field("authorizationTokenTest", &Office::authorizationTokenTest);
    type.Field("authorizationTokenProd", &Office::authorizationTokenProd);
    type.Field("encryptData", &Office::encryptData);
    type.Field("charOffset", &Office::charOffset);
}
DESCRIBE(AnalyticsSettings::GorlundBackofficeSettings) {
    using Gorlund = Settings::GorlundBackofficeSettings;
    type.Field("logEnable", &Gorlund::logEnable);
    type.Field("PRODUCTION_APP_KEY", &Gorlund::PRODUCTION_APP_KEY);
    type.Field("DEVELOP_APP_KEY", &Gorlund::DEVELOP_APP_KEY);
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
    type.Field("Platform", &Settings::DTDCredentials::Platform);
    type.Field("Key", &Settings::DTDCredentials::Key);
    type.Field("Secret", &Settings::DTDCredentials::Secret);
}
DESCRIBE(AnalyticsSettings::DevToDevSettings) {
    using DevToDev = Settings::DevToDevSettings;
    type.Field("androidCredentials", &DevToDev::androidCredentials);
    type.Field("iosCredentials", &DevToDev::iosCredentials);
    type.Field("webCredentials", &DevToDev::webCredentials);
    type.Field("firebaseId", &DevToDev::firebaseId);
    type.Field("logEnable", &DevToDev::logEnable);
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
    type.Field("secretId", &Settings::AppSecret::secretId);
    type.Field("info1", &Settings::AppSecret::info1);
    type.Field("info2", &Settings::AppSecret::info2);
    type.Field("info3", &Settings::AppSecret::info3);
    type.Field("info4", &Settings::AppSecret::info4);
}
DESCRIBE(AnalyticsSettings::AdjustSettings) {
    using Adjust = Settings::AdjustSettings;
    type.Field("eventBuffering", &Adjust::eventBuffering);
    type.Field("sendInBackGround", &Adjust::sendInBackGround);
    type.Field("launchDeferredDeepLink", &Adjust::launchDeferredDeepLink);
    type.Field("logLevel", &Adjust::logLevel);
    type.Field("androidAppKey", &Adjust::androidAppKey);
    type.Field("iosAppKey", &Adjust::iosAppKey);
    type.Field("webAppKey", &Adjust::webAppKey);
    type.Field("androidAppSecret", &Adjust::androidAppSecret);
    type.Field("iosAppSecret", &Adjust::iosAppSecret);
    type.Field("webAppSecret", &Adjust::webAppSecret);
}
DESCRIBE(AnalyticsSettings) {
    type.Base<Asset>();
    type.Field("disable", &Settings::disable);
    type.Field("_platformSettings", &Settings::_platformSettings);
    type.Field("_brenwickTraceBackSettings", &Settings::_brenwickTraceBackSettings);
    type.Field("vostrelSettings", &Settings::vostrelSettings);
    type.Field("devToDevSettings", &Settings::devToDevSettings);
    type.Field("gorlundSettings", &Settings::gorlundSettings);
    type.Field("vostrelTrackerSettings", &Settings::vostrelTrackerSettings);
    type.Field("adjustSettings", &Settings::adjustSettings);
    type.Field("webUrl", &Settings::webUrl);
}

// Players' builds tell nothing about what they send, and scramble it; those that test against a server may do as they like.
static bool IsForPlayers() {
    const GeneralSettings* general = ResourceManager::GetGeneralSettings();
    return general && general->IsProductionBuild();
}
static bool IsForPlayersOnly() { return IsForPlayers() && !ResourceManager::GetGeneralSettings()->serverTestMode; }

bool AnalyticsSettings::Disable() const { return !IsForPlayers() && disable; }

const AnalyticsSettings::PlatformSettings* AnalyticsSettings::GetPlatformSettings(const std::string& platformId) const {
    for (const PlatformSettings& platform : _platformSettings)
        if (platform.platformId == platformId) return &platform;
    return nullptr;
}

const std::string& AnalyticsSettings::VostrelBackofficeSettings::url() const { return IsForPlayers() ? urlProd : urlTest; }
const std::string& AnalyticsSettings::VostrelBackofficeSettings::AuthorizationToken() const { return IsForPlayers() ? authorizationTokenProd : authorizationTokenTest; }
bool AnalyticsSettings::VostrelBackofficeSettings::EncryptData() const { return IsForPlayersOnly() || encryptData; }
bool AnalyticsSettings::VostrelBackofficeSettings::LogEnable() const { return !IsForPlayersOnly() && logEnable; }
bool AnalyticsSettings::GorlundBackofficeSettings::LogEnable() const { return !IsForPlayers() && logEnable; }
bool AnalyticsSettings::DevToDevSettings::LogEnable() const { return !IsForPlayers() && logEnable; }
