/*
 * Keeps one object alive across scenes and, a tenth of a second after its start, fills its
 * switches and PACK from the JSON text that SdkProxyController gets from the SDK.
 */
#include "game/publisher/sdkproxy/GameConfig.h"

#include "engine/base/Describe.h"
#include "engine/base/Json.h"
#include "game/publisher/sdkproxy/SdkProxyController.h"

DESCRIBE(GameConfig) { type.Base<Component>(); }

void GameConfig::WhenCreated() {
    World::Current().scenes.KeepAcrossLoads(object);
    // The first one stays; a later one removes itself before it can replace Instance.
    if (Instance.Get()) return DestroyNow(object);
    Instance = this;
}

Routine GameConfig::OnStart() {
    co_await Seconds(0.1f);
    OnGetConfig(SdkProxyController::Get().GetConfig());
}

void GameConfig::OnGetConfig(const std::string& config) {
    const Json json = Json::Parse(config);
    auto read = [&json](const char* key, bool& value) {
        // Switches come as numbers: 1 turns one on, 0 or less turns it off, and a missing key
        // leaves the default.
        if (json.Has(key)) value = json[key].AsInt() > 0;
    };
    read("bonus", BONUS);
    if (json.Has("pack")) PACK = json["pack"].AsInt();
    read("banner", BANNER);
    read("no_ads", No_Ads);
    read("show_ad", Show_Ad);
}
