#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/World.h"

// Facts about the device and the application.
struct AppUtils {
    static std::string GetDeviceId();
    static std::string GetDeviceModel();
    static std::string GetMobileOSVersion();           // "8.1.0"; the whole name of the system when it has no such number
    static std::string GetScreenResolutionString();    // "1080 x 1920"
    static std::string GetGameVersion();
    static std::optional<std::string> GetAdvertisingId();
    static std::optional<std::string> GetInstallReferrer() { return std::nullopt; }
    static void OpenLinkInNewTab(std::string_view url, bool isfbLink) {}   // this edition opens no pages
};

// The advertising id is asked for once, at the start; the answer comes later.
struct AndroidUtils {
    static void RequestAdvertisingIdAsync();
    static void OnGetAdvertisingId(std::string advertisingId, bool trackingEnabled, const std::string& errorMsg);
    static std::optional<std::string> GetAdvertisingId() { return _advertisingId; }

 private:
    static inline WorldValue<std::optional<std::string>> _advertisingId;
};

struct WebGLUtils {
    static void AppFocus() {}   // phones need nothing here
};

struct KeyChainBinding {
    static void DeleteKeyChainData();
};
