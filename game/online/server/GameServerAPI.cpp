#include "game/online/server/GameServerAPI.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Http.h"
#include "game/core/GeneralSettings.h"
#include "game/online/server/ConstantsNetwork.h"

DESCRIBE(BaseServerResponce) {
    type.Fields<&BaseServerResponce::status, &BaseServerResponce::code, &BaseServerResponce::gameErrorMessage>();
}
DESCRIBE(GameServerAPI) {
    type.Base<Component>();
    type.Field<&GameServerAPI::hasServer>();
}

std::string JSONUtilityData::ToString() const { return ToJson(*this); }

std::string ConstantsNetwork::GetBaseURL() {
    GeneralSettings* settings = GeneralSettings::Find();
    return settings ? settings->GetBaseURL() : std::string();
}

bool GameServerAPI::HasServer() {
    GameServerAPI* api = Instance();
    return api && api->hasServer && !ConstantsNetwork::GetBaseURL().empty();
}

// --- there

// Bodies hold the player's ids and tokens: the log has their length only.
void GameServerAPI::Send(const std::string& path, std::string body, const IGameServerCredentials* credentials, GameServerAuthType type,
                         std::function<void(const HttpReply*)> answered) {
    const std::string url = ConstantsNetwork::GetBaseURL() + ConstantsNetwork::NEW_API_REQUEST + path;
    DebugLog("url: {}; body: {} bytes", url, body.size());
    if (!HasServer()) {
        const HttpReply local{200, Local.Get() ? Local.Get()(path, body) : ""};
        return answered(local.body.empty() ? nullptr : &local);
    }

    HttpRequest request{"POST", url, {{"Content-Type", "application/json"}}, std::move(body)};
    if (path != ConstantsNetwork::UPLOAD_SAVES) request.mostSeconds = MOST_SECONDS;
    if (auto signature = credentials ? credentials->GetAuthorizationString(type) : std::nullopt) request.headers.emplace_back("Authorization", *signature);
    World::Current().Part<Http>().Send(std::move(request), [answered = std::move(answered)](const HttpReply& answer) { answered(&answer); });
}

// --- and back

GameServerResponseStatus BaseServerResponce::Status() const {
    if (!isFromServer || status == GameServerResponseStatuses::STATUS_WWW_ERROR) return GameServerResponseStatus::ServerError;
    return status == GameServerResponseStatuses::STATUS_OK ? GameServerResponseStatus::Ok : GameServerResponseStatus::GameError;
}

// Half an answer, or a page of somebody in between, is none.
void GameServerAPI::Read(const HttpReply* answer, BaseServerResponce& reply) {
    if (!answer) return reply.SetStatus(GameServerResponseStatuses::STATUS_ERROR);
    Json json = Json::Parse(answer->body);
    if (!json["status"].IsText()) {
        Log::Info("The game server does not answer: {}", answer->error.empty() ? fmt::format("status {}", answer->status) : answer->error);
        return reply.SetStatus(GameServerResponseStatuses::STATUS_WWW_ERROR);
    }
    Reading reading;
    ReadFields(*FindType(typeid(reply)), dynamic_cast<void*>(&reply), json, reading);
    reply.isFromServer = true;
}
