#include "game/online/server/GameServerAPI.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GeneralSettings.h"
#include "game/online/server/ConstantsNetwork.h"

DESCRIBE(GameServerAPI) { type.Base<Component>(); }

std::string JSONUtilityData::ToString() const { return ToJson(*this); }

std::string ConstantsNetwork::GetBaseURL() {
    GeneralSettings* settings = ResourceManager::GetGeneralSettings();
    return settings ? settings->GetBaseURL() : std::string();
}

// Bodies hold the player's ids and tokens: the log has their length only.
void GameServerAPI::Tell(const std::string& path, const std::string& body) {
    DebugLog("url: {}{}{}; body: {} bytes", ConstantsNetwork::GetBaseURL(), ConstantsNetwork::NEW_API_REQUEST, path, body.size());
}
