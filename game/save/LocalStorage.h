#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/platform/Threads.h"

struct SaveUserData;

// Turns the save's text into what stands in the file, and back: AES-256 with a key from the pass phrase, as base64.
// The phrase and the first vector are the general settings'.
struct StringCipher {
    static std::string Encrypt(std::string_view plainText, std::string_view passPhrase, std::string_view initVector);
    static std::string Decrypt(std::string_view cipherText, std::string_view passPhrase, std::string_view initVector);   // throws
};

// The player's save on this device: read once, then kept here as the live save of the game. The save before the newest
// one stays beside it, for the day on which the newest is damaged. What cannot be read is never written over: a damaged
// file is set aside under another name, and while the disk does not give the save nothing is written at all.
class LocalStorage {
 public:
    static constexpr const char* SAVE_FILENAME = "data.json";
    static constexpr const char* PREVIOUS_FILENAME = "data.previous.json";

    LocalStorage();

    std::shared_ptr<SaveUserData> CachedUserProgress;

    std::shared_ptr<SaveUserData> GetLocalSaves();       // the kept one, else the newest readable file's, else none
    std::shared_ptr<SaveUserData> ReadLocalSaves();
    std::shared_ptr<SaveUserData> GetNewLocalSaves();    // the kept one, else a new game
    void ClearSave() { CachedUserProgress.reset(); }   // spare

    // The save becomes the kept one, and its file is written as the save is now: beside the game, or at once. False when
    // the disk refused it; the old file stays then.
    void SaveInBackground(std::shared_ptr<SaveUserData> save);
    bool SaveUserProgress(std::shared_ptr<SaveUserData> save);
    bool IsWriting() const { return waitWritting > 0; }
    void WaitUntilWritten() { writer.WaitUntilIdle(); }

    // What the player should know.
    bool IsWithheld() const { return isWithheld; }       // there is a save, but the disk does not give it: read it again
    bool WasUnreadable() const { return wasLost; }       // no file that lay there at the start holds a save
    Event<> OnWriteFailed;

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
    std::string PathOf(std::string_view name) const;
    std::shared_ptr<SaveUserData> ReadFile(const char* name);
    std::shared_ptr<SaveUserData> Decipher(const std::string& bytes) const;
    std::string TakeText(std::shared_ptr<SaveUserData> save);
    bool WriteLocalSaves(const std::string& text);
    bool SetAside();
    bool Replace(const std::string& text);

    const std::string m_Path;
    std::string passPhrase, initVector;
    bool wasLost = false;
    std::string asideName;                     // for a newest file that the game could not read ...
    std::atomic<bool> fileIsStrange = false;   // ... and that still lies there
    std::atomic<bool> isWithheld = false;
    std::atomic<int> waitWritting = 0;         // writes on their way
    const MainThread mainThread;
    Worker writer;   // last: it ends, with its work done, before the rest goes
};
