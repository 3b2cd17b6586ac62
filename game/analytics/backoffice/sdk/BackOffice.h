#pragma once

#include <string>

#include "engine/platform/NativeBridge.h"
#include "engine/scene/World.h"

namespace BackOfficeSDK {

class CustomParams;
struct LevelAttemptInfo;

// The way to the back office's own SDK on the phone. It takes nothing before it was opened.
class BackOffice {
 public:
    static constexpr const char* AndroidClassPath = "com.gorlund.backoffice.vantor.BackOfficeVantor";

    static void AppOpen(const std::string& appId, const std::string& gameUserId = {});
    static void SetGameUserId(const std::string& value) { Tell("GameUserId", "setGameUserId", value); }
    static void SetTrackerId(const std::string& value) { Tell("TrackerId", "setTrackerId", value); }   // spare
    static void SetPushToken(const std::string& value) { Tell("PushToken", "setPushToken", value); }
    static void SetReferrer(const std::string& value) { Tell("Referrer", "setReferrer", value); }   // spare
    static void SetClientVersion(const std::string& /*value*/) {}   // spare: the SDK asks the phone
    static void SetLogEnable(bool value);   // spare
    static void Purchase(double price, const std::string& currency, const std::string& productId, const std::string& transactionId) {
        Tell("Purchase", "purchase", price, currency, productId, transactionId);
    }
    static void SendEvent(const std::string& eventName, const CustomParams* params = nullptr);
    static void LevelAttempt(const LevelAttemptInfo& attempt);

 private:
    static bool IsOpen(const char* operation);   // says so when it is not
    template <class... Args>
    static void Tell(const char* operation, const char* method, const Args&... arguments) {
        if (IsOpen(operation)) sdk->Call(method, arguments...);
    }

    static inline WorldValue<NativeObject> sdk;
};

}   // namespace BackOfficeSDK
