#pragma once

#include <atomic>
#include <memory>

#include "engine/platform/Threads.h"
#include "game/core/LocalStorage.h"
#include "game/core/MonoSingleton.h"
#include "game/core/SaveUserData.h"

namespace CharacterSystem {
class BaseCharacter;
}

// Keeps the one LocalStorage for the whole run.
class GlobalStorageController {
 public:
    static GlobalStorageController& Instance();   // made at the first question
    ::LocalStorage LocalStorage;
};

// Holds the live save and writes it. A save is a wish: it may come while the game cannot be saved, and is then dropped.
class StorageController : public MonoSingleton<StorageController> {
 public:
    std::shared_ptr<SaveUserData> data;
    bool WaitForReapply = false;            // the state is being rebuilt; nothing is saved meanwhile
    Event<> OnUserProgressLoaded;

    void Init() override;
    void ReadAll();
    bool isReady() const { return ready; }

    ProgressData& Progress() const { return data->progressData; }
    ::IAPHistory& IAPHistory() const { return data->iapData.IAPHistory; }
    int GetLastSessionTime() const;

    // Callers inside a level say so; for all others a level holds back the save.
    void SaveAll(bool fromMatch3);
    // The game goes to the background or ends: also waits for the write, and for the one that runs.
    void SaveAllNow();
    bool IsWriting() const { return waitWritting; }

    void AddCharactersInCache(const CharacterSystem::BaseCharacter& character);
    void RemoveCharacterFromCache(const CharacterSystem::BaseCharacter& character);
    void SpawnSavedCharacters();

    void WhenDestroyed() override;

 private:
    bool MaySave(bool fromMatch3) const;
    void Save();

    bool ready = false;
    std::atomic<bool> waitWritting = false;
    Worker writer;
};
