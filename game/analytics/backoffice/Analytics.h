#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/scene/World.h"

namespace Backoffice {

struct EventParams;
struct Responce;
class BackofficeSender;

// Where the events of the back office queue up to be stored and sent. This edition keeps none of them: an event is
// dropped as soon as it came, nothing is stored and nothing leaves the device.
class Analytics {
 public:
    Analytics();
    ~Analytics();

    // Whoever looks over the shoulder, such as a check: hears each event as it is dropped, and whether it belongs to the
    // session before.
    static inline WorldValue<Event<const EventParams&, bool>> OnEvent;

    void AddEvent(const EventParams& event) { OnEvent->Raise(event, false); }
    void AddEventPreviusSession(const EventParams& event) { OnEvent->Raise(event, true); }
    void SaveEvents(const std::function<void()>& /*whenSaved*/) {}
    void ReadEvents() {}
    void SendEvents(const std::function<void(const Responce&)>& /*callback*/) {}
    void UpdateSessionId() {}   // spare

    std::string Url() const;   // spare
    void SetUrl(const std::string& value);   // spare
    std::string AuthorizationToken() const;   // spare
    void SetAuthorizationToken(const std::string& value);   // spare
    bool IsEncrypt() const { return false; }   // spare
    void SetIsEncrypt(bool /*value*/) {}   // spare
    bool LogEnabled() const { return false; }   // whatever was asked for: there is nothing to tell
    void SetLogEnabled(bool value) { logEnabled = value; }
    const std::string& CurrentSessionId() const { return sessionId; }   // spare
    std::string LastSessionId() const { return ""; }   // spare
    int LastEventOrder() const { return 0; }   // spare
    static std::string GetRandomString(int /*length*/) { return "123"; }   // spare

 private:
    bool logEnabled = false;
    std::string sessionId;
    std::unique_ptr<BackofficeSender> sender;
};

}   // namespace Backoffice
