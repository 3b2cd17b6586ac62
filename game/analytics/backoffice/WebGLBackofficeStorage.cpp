#include "game/analytics/backoffice/WebGLBackofficeStorage.h"

#include "engine/base/Log.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/analytics/backoffice/BackofficeConstants.h"

namespace Backoffice {

static constexpr const char* kPreference = BackofficeConstants::DIRECTORY_PATH;
static Preferences& BrowserMemory() { return World::Current().Part<Preferences>(); }

void WebGLBackofficeStorage::SaveLog(const std::string& entry) {
    if (!entry.empty()) Log::Info(entry);
}

void WebGLBackofficeStorage::SaveEvents(const BackofficeEventPack& pack, const std::string& sessionId, Action whenSaved) {
    if (!pack.empty()) {
        std::string all = BrowserMemory().GetText(kPreference), added = SerializeHelper::ToJson(pack);
        RememberSession(pack, sessionId);
        if (!all.empty()) {   // one list out of two
            all.pop_back();
            added.front() = ',';
        }
        BrowserMemory().SetText(kPreference, all + added);
    }
    m_SaveActions.push_back(std::move(whenSaved));
}

void WebGLBackofficeStorage::ReadEvents() { eventPacks = BrowserMemory().GetText(kPreference); }

// What was saved since it was read has not been sent, and stays.
void WebGLBackofficeStorage::RemoveEvents(const std::string&) {
    const std::string all = BrowserMemory().GetText(kPreference);
    if (all.size() > eventPacks.size()) BrowserMemory().SetText(kPreference, eventPacks.empty() ? all : '[' + all.substr(eventPacks.size()));
    else BrowserMemory().Delete(kPreference);
    eventPacks.clear();
}

std::vector<RequestData> WebGLBackofficeStorage::GetSendData() {
    if (eventPacks.empty()) return {};
    return {{kPreference, eventPacks}};
}

}   // namespace Backoffice
