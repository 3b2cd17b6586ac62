#include "game/analytics/backoffice/MobileBackofficeStorage.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/analytics/backoffice/BackofficeConstants.h"
#include "game/analytics/backoffice/EventParams.h"

namespace Backoffice {

using Constants = BackofficeConstants;

// --- what all storages remember

std::string IBackofficeStorage::LastSessionId() const { return World::Current().Part<Preferences>().GetText(Constants::SESSIONS_HISTORY_KEY); }
int IBackofficeStorage::LastEventOrder() const { return World::Current().Part<Preferences>().GetInt(Constants::SESSIONS_HISTORY_EVENT_ORDER); }
void IBackofficeStorage::RememberSession(const BackofficeEventPack& pack, const std::string& sessionId) {
    Preferences& preferences = World::Current().Part<Preferences>();
    preferences.SetInt(Constants::SESSIONS_HISTORY_EVENT_ORDER, pack.back()->event_order + 1);
    preferences.SetText(Constants::SESSIONS_HISTORY_KEY, sessionId);
}

// --- files

std::string MobileBackofficeStorage::GetPath(const std::string& name, const std::string& nameInIt) {
    std::string path = Files::Join(World::Current().Part<Folders>().persistent, Constants::DIRECTORY_PATH);
    for (const std::string& next : {name, nameInIt})
        if (!next.empty()) path = Files::Join(path, next);
    return path;
}

static bool IsPack(const std::string& name) { return name.ends_with(Constants::JSON_EXTENSION) || name.ends_with(Constants::BINARY_EXTENSION); }

void MobileBackofficeStorage::ReadEvents() {
    Files::MakeFolder(GetPath());
    for (const std::string& session : Files::List(GetPath())) {
        if (IsPack(session)) continue;   // the log
        for (const std::string& name : Files::List(GetPath(session))) {
            std::string path = GetPath(session, name);
            if (IsPack(name) && std::ranges::count(jsonPaths, path) == 0) jsonPaths.push_back(std::move(path));
        }
    }
}

// By the time of the save; two of one moment are told apart.
std::string MobileBackofficeStorage::NewName() {
    const Clock& clock = World::Current().clock;
    std::string name = FormatDate(clock.utcMilliseconds() + 1000LL * clock.zoneOffsetSeconds(clock.UtcSeconds()), Constants::EVENT_PACK_SAVE_NAME_FORMAT);
    sameNames = name == lastName ? sameNames + 1 : 0;
    lastName = name;
    return sameNames ? name + "_" + std::to_string(sameNames) : name;
}

void MobileBackofficeStorage::SaveEvents(const BackofficeEventPack& pack, const std::string& sessionId, Action whenSaved) {
    if (pack.empty() || sessionId.empty()) return;
    RememberSession(pack, sessionId);
    std::string text = SerializeHelper::ToJson(pack);
    if (isEncrypt) text = SerializeHelper::Encrypt(text);
    worker.Post([folder = GetPath(sessionId), path = GetPath(sessionId, NewName() + (isEncrypt ? Constants::BINARY_EXTENSION : Constants::JSON_EXTENSION)),
                 text = std::move(text), whenSaved = std::move(whenSaved), actions = m_SaveActions, mainThread = World::Current().mainThread] {
        const bool isSaved = Files::MakeFolder(folder) && Files::Write(path, text);
        if (isSaved && whenSaved) mainThread.Post([actions, whenSaved] { actions->push_back(whenSaved); });
    });
}

std::string MobileBackofficeStorage::GetEventPack(const std::string& path) {
    const auto file = Files::Read(path);
    return path.ends_with(Constants::BINARY_EXTENSION) ? SerializeHelper::Decrypt(file.bytes) : file.bytes;
}

std::vector<RequestData> MobileBackofficeStorage::GetSendData() {
    std::vector<RequestData> data;
    for (const std::string& path : jsonPaths)
        if (std::string pack = GetEventPack(path); !pack.empty()) data.push_back({path, std::move(pack)});
    return data;
}

void MobileBackofficeStorage::RemoveEvents(const std::string& path) {
    Files::Delete(path);
    std::erase(jsonPaths, path);
    const std::string folder = path.substr(0, path.rfind('/'));
    if (Files::List(folder).empty()) Files::Delete(folder);
}

void MobileBackofficeStorage::SaveLog(const std::string& entry) {
    const std::string path = GetPath(std::string(Constants::LOG_FILE_NAME) + Constants::JSON_EXTENSION);
    std::string log = Files::Read(path).bytes;
    if (log.empty()) log = '[';
    else log.back() = ',';   // where the list ended
    if (!Files::Write(path, log + entry + ']')) return;   // the log says why
}

}   // namespace Backoffice
