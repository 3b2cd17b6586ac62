#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

struct SaveUserData;

// Turns the save's text into what stands in the file, and back: AES-256 with a key from the pass phrase, as base64.
// The phrase and the first vector are the general settings'.
struct StringCipher {
    static std::string Encrypt(std::string_view plainText, std::string_view passPhrase, std::string_view initVector);
    static std::string Decrypt(std::string_view cipherText, std::string_view passPhrase, std::string_view initVector);   // throws
};

// The player's save on this device: read once, then kept here as the live save of the game. Nothing that stands in the
// file is ever lost to a newer save unless the game could read it: what it cannot read is set aside.
class LocalStorage {
 public:
    static constexpr const char* SAVE_FILENAME = "data.json";

    LocalStorage();

    std::shared_ptr<SaveUserData> CachedUserProgress;

    std::shared_ptr<SaveUserData> GetLocalSaves();       // the kept one, else the file's, else none
    std::shared_ptr<SaveUserData> ReadLocalSaves();
    std::shared_ptr<SaveUserData> GetNewLocalSaves();    // the kept one, else a new game
    void ClearSave() { CachedUserProgress.reset(); }

    // At once and on this thread. StorageController::SaveAll writes beside the game.
    bool SaveUserProgress(std::shared_ptr<SaveUserData> save);
    // From any thread, one at a time: needs nothing but the text. False when the disk refused it; the old file stays.
    bool WriteLocalSaves(std::string_view text);

    // What the game server told about its own copy, and the account there.
    int64_t GetLastSaveDate() const;   // -1 when there is none
    void SetLastSaveDate(int64_t date);
    void SetLastSaveDate(const std::string& date);
    std::string GetGameToken() const;
    void SaveGameToken(const std::string& token);
    std::string GetGameId() const;
    void SaveGameId(const std::string& id);

    void ClearKeyChain();

 private:
    std::string Path() const;
    bool SetAside();

    const std::string m_Path, passPhrase, initVector;
    std::string unreadable;   // why the file must not be written over; empty when it may
};
