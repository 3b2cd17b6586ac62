#pragma once

#include <memory>

#include "engine/platform/Threads.h"
#include "game/analytics/backoffice/IBackofficeStorage.h"

namespace Backoffice {

// Packs are files, those of a session in a folder of their own. They are written beside the game. Spare: nothing makes
// it yet.
class MobileBackofficeStorage : public IBackofficeStorage {
 public:
    MobileBackofficeStorage() { MobileBackofficeStorage::ReadEvents(); }

    bool IsEncrypt() const override { return isEncrypt; }
    void SetIsEncrypt(bool value) override { isEncrypt = value; }
    void SaveLog(const std::string& entry) override;
    void SaveEvents(const BackofficeEventPack& pack, const std::string& sessionId, Action whenSaved) override;
    void ReadEvents() override;
    void RemoveEvents(const std::string& path) override;
    std::vector<RequestData> GetSendData() override;
    std::vector<Action>& GetSaveActions() override { return *m_SaveActions; }

    static std::string GetEventPack(const std::string& path);   // empty when it is gone
    void WaitUntilSaved() { worker.WaitUntilIdle(); }

 private:
    static std::string GetPath(const std::string& name = {}, const std::string& nameInIt = {});
    std::string NewName();

    std::vector<std::string> jsonPaths;
    bool isEncrypt = false;
    std::string lastName;
    int sameNames = 0;
    std::shared_ptr<std::vector<Action>> m_SaveActions = std::make_shared<std::vector<Action>>();
    Worker worker;
};

}   // namespace Backoffice
