#include "game/save/LocalStorage.h"

#include <charconv>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/platform/Crypto.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/AppUtils.h"
#include "game/core/Constants.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GeneralSettings.h"
#include "game/save/SaveUserData.h"

// 32 bytes out of the phrase, by a hundred rounds of SHA-1. What a hash is short of comes from one of the digit 1 and
// the round before the last.
static std::string KeyFrom(std::string_view passPhrase) {
    std::string round = Crypto::Sha1(passPhrase);
    for (int i = 1; i < 99; ++i) round = Crypto::Sha1(round);
    return Crypto::Sha1(round) + Crypto::Sha1("1" + round).substr(0, 12);
}

std::string StringCipher::Encrypt(std::string_view plainText, std::string_view passPhrase, std::string_view initVector) {
    return Crypto::ToBase64(Crypto::Encipher(plainText, KeyFrom(passPhrase), initVector));
}

std::string StringCipher::Decrypt(std::string_view cipherText, std::string_view passPhrase, std::string_view initVector) {
    auto enciphered = Crypto::FromBase64(cipherText);
    if (!enciphered) throw std::runtime_error("no base64 text");
    auto plain = Crypto::Decipher(*enciphered, KeyFrom(passPhrase), initVector);
    if (!plain) throw std::runtime_error("another key, or damaged");
    return std::move(*plain);
}

// --- the file

LocalStorage::LocalStorage() : m_Path(World::Current().Part<Folders>().persistent), mainThread(World::Current().mainThread) {
    GeneralSettings* settings = ResourceManager::GetGeneralSettings();
    if (settings) passPhrase = settings->PP, initVector = settings->initVector;
    if (initVector.size() == 16 && !passPhrase.empty()) return;
    Log::Error("The general settings lack what the save is enciphered with");
    initVector.resize(16, '0');
}

std::string LocalStorage::Path() const { return Files::Join(m_Path, SAVE_FILENAME); }

std::shared_ptr<SaveUserData> LocalStorage::GetLocalSaves() {
    if (!CachedUserProgress) CachedUserProgress = ReadLocalSaves();
    return CachedUserProgress;
}

std::shared_ptr<SaveUserData> LocalStorage::ReadLocalSaves() {
    Files::ReadResult file = Files::Read(Path());
    DebugLog("ReadLocalSaves1:{}", file.state == Files::ReadResult::State::Missing ? "False" : "True");
    fileIsStrange = false;
    if (file.state == Files::ReadResult::State::Missing) return nullptr;

    DebugLog("ReadLocalSaves2:{} bytes", file.bytes.size());
    std::shared_ptr<SaveUserData> save;
    try {
        if (!file) throw std::runtime_error("the disk does not give it");
        save = Decipher(file.bytes);
    } catch (...) {
        Log::Error("Cant decrypt saves! {}", Describe(std::current_exception()));
        asideName = Files::Join(m_Path, fmt::format("data.unreadable{}.json", DateTimeUtils::GetCurrentTime()));
        fileIsStrange = true;
    }
    DebugLog("ReadLocalSaves3:");
    DebugLog("ReadLocalSaves4:{}", save ? "a save" : "");
    if (!save) return nullptr;
    DebugLog("ReadLocalSaves5");
    save->progressData.LastSaveDate = GetLastSaveDate();
    return save;
}

std::shared_ptr<SaveUserData> LocalStorage::Decipher(const std::string& bytes) const {
    std::string mistake;
    Json json = Json::Parse(StringCipher::Decrypt(bytes, passPhrase, initVector), &mistake);
    if (!json.IsObject()) throw std::runtime_error(mistake.empty() ? "it holds no save" : mistake);
    auto save = std::make_shared<SaveUserData>();
    int ownBuild = save->progressData.BuildNumber;
    Reading reading;
    ReadFields(*FindType(typeid(SaveUserData)), save.get(), json, reading);
    // A newer game may have kept more in it than this one knows, and would miss it after the next save.
    if (save->progressData.BuildNumber > ownBuild)
        (void)Files::Write(Files::Join(m_Path, fmt::format("data.build{}.json", save->progressData.BuildNumber)), bytes);
    return save;
}

std::shared_ptr<SaveUserData> LocalStorage::GetNewLocalSaves() {
    if (CachedUserProgress) return CachedUserProgress;
    CachedUserProgress = std::make_shared<SaveUserData>(true);
    CachedUserProgress->adjustData.adjustStats.firstEntryTime = DateTimeUtils::GetCurrentTime();
    return CachedUserProgress;
}

std::string LocalStorage::TakeText(std::shared_ptr<SaveUserData> save) {
    CachedUserProgress = std::move(save);
    CachedUserProgress->progressData.TryInitCurrency();
    return CachedUserProgress->ToText();
}

void LocalStorage::SaveInBackground(std::shared_ptr<SaveUserData> save) {
    waitWritting = true;
    writer.Post([this, text = TakeText(std::move(save))] {
        WriteLocalSaves(text);
        waitWritting = false;
    });
}

bool LocalStorage::SaveUserProgress(std::shared_ptr<SaveUserData> save) {
    writer.WaitUntilIdle();
    return WriteLocalSaves(TakeText(std::move(save)));
}

bool LocalStorage::WriteLocalSaves(const std::string& text) {
    if (fileIsStrange) {
        if (!Files::Rename(Path(), asideName)) return false;
        fileIsStrange = false;
        Log::Warning("The save that could not be read is kept as {}", asideName);
    }
    if (Files::Write(Path(), StringCipher::Encrypt(text, passPhrase, initVector))) return true;
    mainThread.Post([this] { OnWriteFailed(); });
    return false;
}

// --- what the game server told

static Preferences& Prefs() { return World::Current().Part<Preferences>(); }

int64_t LocalStorage::GetLastSaveDate() const {
    std::string text = Prefs().GetText(Constants::PLAYER_PREFS_LAST_SAVE_DATE);
    int64_t date = -1;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), date);
    return error == std::errc() && end == text.data() + text.size() ? date : -1;
}
void LocalStorage::SetLastSaveDate(int64_t date) { SetLastSaveDate(std::to_string(date)); }
void LocalStorage::SetLastSaveDate(const std::string& date) { Prefs().SetText(Constants::PLAYER_PREFS_LAST_SAVE_DATE, date); }
std::string LocalStorage::GetGameToken() const { return Prefs().GetText(Constants::GetKeyGameToken()); }
void LocalStorage::SaveGameToken(const std::string& token) { Prefs().SetText(Constants::GetKeyGameToken(), token); }
std::string LocalStorage::GetGameId() const { return Prefs().GetText(Constants::GetKeyGameId()); }
void LocalStorage::SaveGameId(const std::string& id) { Prefs().SetText(Constants::GetKeyGameId(), id); }

void LocalStorage::ClearKeyChain() { KeyChainBinding::DeleteKeyChainData(); }
