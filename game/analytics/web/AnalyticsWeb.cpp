#include "game/analytics/web/AnalyticsWeb.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Http.h"
#include "engine/platform/Preferences.h"
#include "game/content/bundles/ResourceManager.h"

static constexpr const char* kCreateAccount = "CreateAccount";

DESCRIBE(AnalyticsWeb) { type.Base<Component>(); }

AnalyticsWeb& AnalyticsWeb::Init(AnalyticsEnums::SNTypeEnum snType, AnalyticsEnums::ClientType clientType, int clientVersion, int gameId) {
    if (_instance.Get()) return *_instance.Get();
    SceneObject* holder = NewObject("WebAnalitics");
    World::Current().scenes.KeepAcrossLoads(holder);
    auto* web = holder->Add<AnalyticsWeb>();
    _instance = web;
    web->_snType = snType;
    web->_clientType = clientType;
    web->_clientVersion = clientVersion;
    web->_gameId = gameId;
    if (const AnalyticsSettings* settings = ResourceManager::GetAnalyticsSettings()) web->URL = settings->webUrl;
    return *web;
}

void AnalyticsWeb::Request(const std::string& path, Json body, Callback callback) const {
    if (URL.empty()) {
        if (callback) callback("", "the service has no address");
        return;
    }
    if (path != kCreateAccount) {
        body.Set("access_token", _internalToken);
        body.Set("userId", _userId);
    }
    HttpRequest request{"POST", fmt::format("{}{}?game_id={}", URL, path, _gameId), {{"Content-Type", "application/json"}}, body.Write()};
    World::Current().Part<Http>().Send(std::move(request), [callback = std::move(callback)](const HttpReply& reply) {
        const std::string problem = reply.Problem();
        if (callback) callback(problem.empty() ? reply.body : "", problem);
    });
}

void AnalyticsWeb::Login(const std::string& userUid, std::function<void(bool)> callback) {
    Json account = Json::Object();
    account.Set("snType", static_cast<int>(_snType));
    account.Set("clientType", static_cast<int>(_clientType));
    account.Set("langCode", World::Current().Part<Device>().language);
    account.Set("clientVersion", "1.0");
    account.Set("snUserId", userUid);
    Request(kCreateAccount, account, [self = Ref(this), callback = std::move(callback)](const std::string& reply, const std::string&) {
        const Json answer = Json::Parse(reply);
        const Json& token = answer["response"]["token"];
        const bool isSuccess = answer["success"].AsBool() && !token["access_token"].AsText().empty();
        if (callback) callback(isSuccess);
        if (!isSuccess || !self) return;
        self->_userId = token["user_id"].AsInt();
        self->_internalToken = token["access_token"].AsText();
        self->CheckEventsInCache();
    });
}

void AnalyticsWeb::TrackEvent(const std::string& eventName, const Json& parameters) {
    if (IsLogin()) Request(eventName, parameters);
    else CacheEventToLocalStorage(eventName, parameters);
}

// --- events that wait

static std::string CacheKey(int index) { return AnalyticsWeb::EVENTS_CACHE_KEY + std::to_string(index); }

void AnalyticsWeb::CacheEventToLocalStorage(const std::string& eventName, const Json& parameters) {
    Json data = Json::List();
    for (const Json& parameter : parameters) {
        Json& entry = data.Add(Json::Object());
        entry.Set("name", parameter.name);
        entry.Set("value", parameter);
    }
    Json event = Json::Object();
    event.Set("event", eventName);
    event.Set("data", data);
    Preferences& preferences = World::Current().Part<Preferences>();
    const int count = preferences.GetInt(LAST_EVENT_IN_CACHE_KEY);
    preferences.SetText(CacheKey(count), event.Write());
    preferences.SetInt(LAST_EVENT_IN_CACHE_KEY, count + 1);
}

void AnalyticsWeb::CheckEventsInCache() {
    Preferences& preferences = World::Current().Part<Preferences>();
    const int count = preferences.GetInt(LAST_EVENT_IN_CACHE_KEY);
    for (int i = 0; i < count; ++i) {
        const Json event = Json::Parse(preferences.GetText(CacheKey(i)));
        Json parameters = Json::Object();
        for (const Json& entry : event["data"]) parameters.Set(entry["name"].AsText(), entry["value"]);
        if (event.IsObject()) Request(event["event"].AsText(), parameters);
        preferences.Delete(CacheKey(i));
        preferences.SetInt(LAST_EVENT_IN_CACHE_KEY, count - i - 1);
    }
}
