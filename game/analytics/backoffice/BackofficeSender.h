#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace Backoffice {

enum class Status { UNKNOWN_ERROR = -1, NO_INTERNET = 0, OK = 200, NOT_JSON = 400, WRONG_URL = 404 };   // any other code as it came

struct ResponceInfo {
    bool success = false;
    std::string message;
};
struct EventInfo {   // what the back office thinks of one event
    std::string event_name;
    bool status = false;
    int64_t client_ts = 0;
    std::vector<std::string> InvalidFields;
    std::string ErrorMessage;
};
struct EventsInfo {
    std::vector<EventInfo> events;
};

// Its answer to a pack of events: a word about all of them, or one about each.
struct Responce {
    std::string message;
    Status status = Status::UNKNOWN_ERROR;
    std::optional<ResponceInfo> responceInfo;
    std::optional<EventsInfo> eventsInfo;

    Responce(int code, std::string text);
};

// Takes packs of events to the back office. Without an address it sends nothing.
class BackofficeSender {
 public:
    std::string url, authorizationToken;

    void Post(const std::string& requestText, std::function<void(const Responce&)> callback) const;
};

}   // namespace Backoffice
