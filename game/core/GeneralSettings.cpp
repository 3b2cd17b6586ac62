#include "game/core/GeneralSettings.h"

#include <cstdlib>
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"

DESCRIBE(GeneralSettings::MajorBundleVersion) {
    type.Value("Test", GeneralSettings::MajorBundleVersion::Test);
    type.Value("Dev", GeneralSettings::MajorBundleVersion::Dev);
    type.Value("Staging", GeneralSettings::MajorBundleVersion::Staging);
    type.Value("Production", GeneralSettings::MajorBundleVersion::Production);
}
DESCRIBE(GeneralSettings::Environment) {
    type.Value("Development", GeneralSettings::Environment::Development);
    type.Value("Production", GeneralSettings::Environment::Production);
    type.Value("Office", GeneralSettings::Environment::Office);
}
DESCRIBE(GeneralSettings) {
    type.Base<Asset>();
    type.Fields<&GeneralSettings::_debugMode, &GeneralSettings::cacheExpirationDelay,
                &GeneralSettings::majorBundleVersion, &GeneralSettings::bundleVersion, &GeneralSettings::version,
                &GeneralSettings::androidVersionCode, &GeneralSettings::serverBaseUrls, &GeneralSettings::environment,
                &GeneralSettings::PP, &GeneralSettings::initVector>();
}

// Every line of the debug log asks for them: what is missing at the first question stays missing.
static WorldValue<std::optional<Ref<GeneralSettings>>> builtInSettings;
GeneralSettings* GeneralSettings::Find() {
    if (!builtInSettings.Get()) builtInSettings = Ref(World::Current().Part<Assets>().GetBuiltIn<GeneralSettings>("GeneralSettings"));
    return builtInSettings.Get()->Get();
}

int GeneralSettings::GetBuildNumber() const { return std::atoi(androidVersionCode.c_str()); }

std::string GeneralSettings::GetBaseURL() const {
    auto index = static_cast<size_t>(environment);
    return index < serverBaseUrls.size() ? serverBaseUrls[index] : std::string();
}

std::string GeneralSettings::GetVersionText() const {
    return fmt::format("{} ({}) bv={}", World::Current().Part<Device>().appVersion, androidVersionCode, MajorBundleVersionInt());
}

bool IsDebugMode() {
    GeneralSettings* settings = GeneralSettings::Find();
    return settings && settings->DebugMode();
}

void WriteDebugLine(std::string line) { Log::Info(std::move(line)); }
