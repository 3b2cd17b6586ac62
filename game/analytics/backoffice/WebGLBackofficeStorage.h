#pragma once

#include "game/analytics/backoffice/IBackofficeStorage.h"

namespace Backoffice {

// For a game in a browser, which has no files: all events in one preference. Spare: nothing makes it yet.
class WebGLBackofficeStorage : public IBackofficeStorage {
 public:
    WebGLBackofficeStorage() { WebGLBackofficeStorage::ReadEvents(); }

    bool IsEncrypt() const override { return false; }
    void SetIsEncrypt(bool /*value*/) override {}
    void SaveLog(const std::string& entry) override;
    void SaveEvents(const BackofficeEventPack& pack, const std::string& sessionId, Action whenSaved) override;
    void ReadEvents() override;
    void RemoveEvents(const std::string& path) override;
    std::vector<RequestData> GetSendData() override;
    std::vector<Action>& GetSaveActions() override { return m_SaveActions; }

 private:
    std::vector<Action> m_SaveActions;
    std::string eventPacks;   // as they were read
};

}   // namespace Backoffice
