#include "game/analytics/backoffice/BackofficeSender.h"

#include "engine/base/Json.h"
#include "engine/platform/Http.h"
#include "engine/scene/World.h"
#include "game/analytics/backoffice/BackofficeConstants.h"
#include "game/analytics/backoffice/SerializeHelper.h"

namespace Backoffice {

static EventInfo ReadEventInfo(const Json& json) {
    EventInfo info{json["event_name"].AsText(), json["status"].AsBool(), json["client_ts"].AsWhole(), {}, json["ErrorMessage"].AsText()};
    for (const Json& field : json["InvalidFields"]) info.InvalidFields.push_back(field.AsText());
    return info;
}

Responce::Responce(int code, std::string text) : message(std::move(text)), status(static_cast<Status>(code)) {
    if (status != Status::OK) return;
    const Json json = Json::Parse(message);
    if (SerializeHelper::IsJsonArray(message)) {
        eventsInfo.emplace();
        for (const Json& event : json) eventsInfo->events.push_back(ReadEventInfo(event));
    } else if (SerializeHelper::IsJsonObject(message)) {
        responceInfo = {json["success"].AsBool(), json["message"].AsText()};
    }
}

void BackofficeSender::Post(const std::string& requestText, std::function<void(const Responce&)> callback) const {
    if (url.empty()) {
        if (callback) callback(Responce(static_cast<int>(Status::NO_INTERNET), ""));
        return;
    }
    using Known = BackofficeConstants;
    HttpRequest request{.method = Known::POST, .url = url, .body = requestText};
    request.headers = {{Known::AUTHORIZATION_HEADER, "Bearer " + authorizationToken},
                       {Known::ACCEPT_HEADER, Known::ACCEPT_VALUE},
                       {Known::CONTENT_TYPE_HEADER, Known::CONTENT_TYPE_VALUE}};
    World::Current().Part<Http>().Send(std::move(request), [callback = std::move(callback)](const HttpReply& reply) {
        if (callback) callback(Responce(reply.status, reply.body));
    });
}

}   // namespace Backoffice
