#pragma once

#include <functional>
#include <string>

#include "engine/base/Json.h"
#include "engine/scene/World.h"
#include "game/analytics/AnalyticsSettings.h"

// A client of a service for statistics in the web. What happens before the player has an account there waits on the device.
// Nobody starts it in this edition, and without an address it sends nothing.
class AnalyticsWeb : public Component {
 public:
    static constexpr const char* EVENTS_CACHE_KEY = "AnalyticsCache";   // with a number: an event that waits ...
    static constexpr const char* LAST_EVENT_IN_CACHE_KEY = "EventsInCache";   // ... and how many there are

    std::string URL;   // of the service, from the settings

    // The first call makes it; the values of later ones do not count.
    static AnalyticsWeb& Init(AnalyticsEnums::SNTypeEnum snType, AnalyticsEnums::ClientType clientType, int clientVersion, int gameId);

    bool IsLogin() const { return !_internalToken.empty(); }
    void Login(const std::string& userUid, std::function<void(bool)> callback = {});
    void TrackEvent(const std::string& eventName, const Json& parameters = Json::Object());

 private:
    using Callback = std::function<void(const std::string& reply, const std::string& error)>;

    void Request(const std::string& path, Json body, Callback callback = {}) const;
    static void CacheEventToLocalStorage(const std::string& eventName, const Json& parameters);
    void CheckEventsInCache();

    static inline WorldValue<Ref<AnalyticsWeb>> _instance;
    AnalyticsEnums::SNTypeEnum _snType = AnalyticsEnums::SNTypeEnum::UNDEFINED;
    AnalyticsEnums::ClientType _clientType = AnalyticsEnums::ClientType::UNDEFINED;
    int _clientVersion = 0, _gameId = 0;
    std::string _internalToken;
    int _userId = -1;
};
