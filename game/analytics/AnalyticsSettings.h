#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"

namespace VostrelTracker {
class VostrelTrackerSettings;
}

struct AnalyticsEnums {
    enum class SNTypeEnum { UNDEFINED = -1, MOBILE_ANDROID = 1, MOBILE_IPHONE = 2, FACEBOOK = 3, VK = 4 };
    enum class ClientType { UNDEFINED = -1, WEB = 1, IPHONE = 2, ANDROID = 3 };
};

// Which services hear of the game, and by which names they know it. All addresses, keys, tokens and secrets are empty
// here: whoever publishes the game fills them in.
class AnalyticsSettings : public Asset {
 public:
    struct PlatformSettings {
        std::string platformId;
        int gameId = 0;
        AnalyticsEnums::SNTypeEnum snType = AnalyticsEnums::SNTypeEnum::UNDEFINED;
        AnalyticsEnums::ClientType clientType = AnalyticsEnums::ClientType::UNDEFINED;
    };
    struct BrenwickTraceBackSettings {   // crash reports
        std::string appKey;
    };
    struct VostrelBackofficeSettings {
        float updateTime = 30;   // seconds between two times of sending
        bool logEnable = false;
        std::string urlTest, urlProd, authorizationTokenTest, authorizationTokenProd;
        bool encryptData = false;
        int charOffset = 0;      // by which the letters of events that wait on the device are moved on

        float UpdateTime() const { return updateTime; }
        const std::string& url() const;   // spare
        const std::string& AuthorizationToken() const;   // spare
        bool EncryptData() const;   // spare
        bool LogEnable() const;
    };
    struct GorlundBackofficeSettings {   // the back office's own SDK on the phone
        bool logEnable = false;
        std::string PRODUCTION_APP_KEY, DEVELOP_APP_KEY;
        bool LogEnable() const;
    };

    enum class DTDPlatform { Android = 0, iOS = 1, MacOS = 2, Windows = 3, WebGL = 4, WinStore = 5 };
    struct DTDCredentials {
        DTDPlatform Platform = DTDPlatform::Android;
        std::string Key, Secret;
    };
    struct DevToDevSettings {
        DTDCredentials androidCredentials, iosCredentials, webCredentials;
        std::string firebaseId;
        bool logEnable = false;

        const DTDCredentials& Credentials() const { return androidCredentials; }   // spare
        const std::string& FirebaseId() const { return firebaseId; }   // spare
        bool LogEnable() const;
    };

    enum class AdjustLogLevel { Verbose = 1, Debug, Info, Warn, Error, Assert, Suppress };
    struct AppSecret {
        int64_t secretId = 0, info1 = 0, info2 = 0, info3 = 0, info4 = 0;
    };
    struct AdjustSettings {   // which advert brought the player
        bool eventBuffering = false, sendInBackGround = false, launchDeferredDeepLink = true;
        AdjustLogLevel logLevel = AdjustLogLevel::Info;
        std::string androidAppKey, iosAppKey, webAppKey;
        AppSecret androidAppSecret, iosAppSecret, webAppSecret;

        const std::string& AppKey() const { return androidAppKey; }   // spare
        const AppSecret& AppSecrets() const { return androidAppSecret; }   // spare
    };

    bool disable = true;
    std::vector<PlatformSettings> _platformSettings;
    BrenwickTraceBackSettings _brenwickTraceBackSettings;
    VostrelBackofficeSettings vostrelSettings;
    DevToDevSettings devToDevSettings;
    GorlundBackofficeSettings gorlundSettings;
    Ref<VostrelTracker::VostrelTrackerSettings> vostrelTrackerSettings;   // the milestones
    AdjustSettings adjustSettings;
    std::string webUrl;   // of AnalyticsWeb

    bool Disable() const;   // spare
    const PlatformSettings* GetPlatformSettings(const std::string& platformId) const;   // spare: none for an unknown one
    const BrenwickTraceBackSettings& GetBrenwickTraceBackSettings() const { return _brenwickTraceBackSettings; }
};
