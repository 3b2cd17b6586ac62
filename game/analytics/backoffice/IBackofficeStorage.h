#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/analytics/backoffice/SerializeHelper.h"

namespace Backoffice {

struct RequestData {
    std::string path;       // where the pack lies
    std::string postData;   // its JSON text
};

// Keeps events until they are sent. Nothing in this edition makes one.
class IBackofficeStorage {
 public:
    using Action = std::function<void()>;

    virtual ~IBackofficeStorage() = default;
    virtual bool IsEncrypt() const = 0;
    virtual void SetIsEncrypt(bool value) = 0;
    virtual std::string LastSessionId() const;   // of the pack that was saved last; empty before the first
    virtual int LastEventOrder() const;          // the number of the next event
    virtual void SaveLog(const std::string& entry) = 0;
    virtual void SaveEvents(const BackofficeEventPack& pack, const std::string& sessionId, Action whenSaved) = 0;
    virtual void ReadEvents() = 0;               // learns which packs there are
    virtual void RemoveEvents(const std::string& path) = 0;
    virtual std::vector<RequestData> GetSendData() = 0;
    virtual std::vector<Action>& GetSaveActions() = 0;   // of saves that are done; the owner runs and forgets them

 protected:
    static void RememberSession(const BackofficeEventPack& pack, const std::string& sessionId);
};

}   // namespace Backoffice
