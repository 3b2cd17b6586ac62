#include "game/core/AppUtils.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Regex.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "game/core/GeneralSettings.h"

static Device& ThisDevice() { return World::Current().Part<Device>(); }

std::string AppUtils::GetDeviceId() { return ThisDevice().id; }
std::string AppUtils::GetDeviceModel() { return ThisDevice().model; }

std::string AppUtils::GetMobileOSVersion() {
    const std::string& system = ThisDevice().system;
    const auto found = Regex(R"(\d+\.\d+(\.\d+)?)").Find(system);
    return found.empty() ? system : found.front();
}

std::string AppUtils::GetScreenResolutionString() {
    Device::Size size = ThisDevice().screenSize ? ThisDevice().screenSize() : Device::Size{};
    return fmt::format("{} x {}", size.width, size.height);
}

std::string AppUtils::GetGameVersion() {
    GeneralSettings* settings = GeneralSettings::Find();
    return settings ? settings->GetVersionText() : ThisDevice().appVersion;
}

std::optional<std::string> AppUtils::GetAdvertisingId() { return AndroidUtils::GetAdvertisingId(); }

void AndroidUtils::RequestAdvertisingIdAsync() {
    ThisDevice().AskAdvertisingId([](const Device::Advertising& answer) {
        OnGetAdvertisingId(answer.id, answer.trackingEnabled, answer.error);
    });
}

void AndroidUtils::OnGetAdvertisingId(std::string advertisingId, bool trackingEnabled, const std::string& errorMsg) {
    Log::Info("ADVERTISING ID RECEIVED: {} characters, {}, {}", advertisingId.size(), trackingEnabled ? "True" : "False", errorMsg);
    _advertisingId = std::move(advertisingId);
}

void KeyChainBinding::DeleteKeyChainData() {
    Files::Delete(Files::Join(World::Current().Part<Folders>().persistent, "keyChainStore.dat"));
}
