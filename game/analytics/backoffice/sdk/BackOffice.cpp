#include "game/analytics/backoffice/sdk/BackOffice.h"

#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "game/analytics/backoffice/sdk/CustomParams.h"
#include "game/analytics/backoffice/sdk/LevelAttemptInfo.h"

namespace BackOfficeSDK {

void BackOffice::AppOpen(const std::string& appId, const std::string& gameUserId) {
    const Device& device = World::Current().Part<Device>();
    const std::string vendor = device.graphicsVendor ? device.graphicsVendor() : "", name = device.graphicsName ? device.graphicsName() : "";
    sdk = World::Current().Part<NativeBridge>().Class(AndroidClassPath);
    sdk->Call("appOpen", appId, gameUserId.empty() ? NativeValue() : NativeValue(gameUserId), vendor + " " + name);
}

bool BackOffice::IsOpen(const char* operation) {
    if (sdk) return true;
    Log::Error("[BackOffice][{}] Error: before sending an event, you need to call the method \"AppOpen\"", operation);
    return false;
}

void BackOffice::SetLogEnable(bool value) { World::Current().Part<NativeBridge>().Class(AndroidClassPath).Call("setLogEnable", value); }

void BackOffice::SendEvent(const std::string& eventName, const CustomParams* params) {
    if (params) Tell("SendEvent", "sendEvent", eventName, params->DoubleMap(), params->LongMap(), params->StringMap());
    else Tell("SendEvent", "sendEvent", eventName, nullptr, nullptr, nullptr);
}

void BackOffice::LevelAttempt(const LevelAttemptInfo& attempt) {
    const CustomParams params = attempt.toCustomParams();
    SendEvent("EventsLevelAttempts", &params);
}

}   // namespace BackOfficeSDK
