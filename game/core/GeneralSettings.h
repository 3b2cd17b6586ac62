#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

// Which game this is: its version, its servers, and whether it talks about what it does. Built into the application.
class GeneralSettings : public Asset {
 public:
    enum class MajorBundleVersion { Test = 1, Dev = 2, Staging = 3, Production = 4 };
    enum class Environment { Development = 0, Production = 1, Office = 2 };

    bool serverDebugMode = false;   // these two come from the game server, never from the asset
    bool serverTestMode = false;

    bool _debugMode = false;
    int cacheExpirationDelay = 0;
    MajorBundleVersion majorBundleVersion = MajorBundleVersion::Production;
    int bundleVersion = 0;
    std::string version = "1.0.0";
    std::string androidVersionCode = "0";
    std::vector<std::string> serverBaseUrls;   // by environment
    Environment environment = Environment::Production;

    // What the save is enciphered with: 16 characters each. A save written with other ones cannot be read.
    std::string PP;
    std::string initVector;

    static constexpr int BUNDLE_VERSION_ITERATION = 10;

    static GeneralSettings* Find();   // none when they are missing

    bool DebugMode() const { return serverDebugMode || _debugMode; }
    bool IsProductionBuild() const { return environment == Environment::Production; }
    int GetBuildNumber() const;
    int MajorBundleVersionInt() const { return static_cast<int>(majorBundleVersion) + bundleVersion * BUNDLE_VERSION_ITERATION; }
    std::string GetBaseURL() const;
    std::string GetVersionText() const;   // "1.0.0 (12) bv=34"
};

// What the start-up, the save and the scene changes tell about themselves, in debug mode only. Never a player's data.
bool IsDebugMode();
void WriteDebugLine(std::string line);
template <class... Args>
void DebugLog(fmt::format_string<Args...> format, Args&&... arguments) {
    if (IsDebugMode()) WriteDebugLine(fmt::format(format, std::forward<Args>(arguments)...));
}
