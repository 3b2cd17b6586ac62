#include "game/save/StorageController.h"

#include <stdexcept>

#include "engine/base/Describe.h"
#include "game/core/AppUtils.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GeneralSettings.h"
#include "game/core/InvokeHelper.h"
#include "game/online/server/GameServer.h"
#include "game/start/SceneLoader.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/MainCharacterAI.h"

DESCRIBE(StorageController) { type.Base<Component>(); }

GlobalStorageController& GlobalStorageController::Instance() { return World::Current().Part<GlobalStorageController>(); }
static LocalStorage& Storage() { return GlobalStorageController::Instance().LocalStorage; }

void StorageController::Init() {
    World& world = World::Current();
    world.scenes.KeepAcrossLoads(object);
    world.OnPass(Pass::Layout, [self = Ref(this)] {   // all that plays has had its turn
        if (self) self->EndFrame();
    });
    Storage().OnWriteFailed.Add(this, &StorageController::TryAgainLater);
    ready = false;
}

// There may be room on the disk again in a while.
void StorageController::TryAgainLater() {
    InvokeHelper::Invoke([self = Ref(this)] {
        if (self) self->isWished = true;
    },
                         10);
}

void StorageController::ReadAll() {
    data = Storage().GetLocalSaves();
    if (!data) data = Storage().GetNewLocalSaves();   // whoever starts the park without the start screen plays a new game
    DebugLog("ReadAll3:{}", data->progressData.SaveTime ? "a save" : "a new game");
    OnUserProgressLoaded();
    ready = true;
    DebugLog("DEVICE ID: {}", AppUtils::GetDeviceId().empty() ? "none" : "known");
}

SaveUserData& StorageController::Data() const {
    if (!data) throw std::logic_error("the save has not been read yet");
    return *data;
}

int StorageController::GetLastSessionTime() const {
    int saved = Progress().SaveTime;
    return saved > 0 ? saved : DateTimeUtils::GetCurrentTime();
}

// While the game ends its managers are no longer known, but still there.
template <class T>
static T* Existing() {
    return T::HasInstance() || World::Current().WantsToEnd() ? T::Instance() : nullptr;
}

bool StorageController::MaySave() const {
    if (!data || WaitForReapply) return false;
    ActionManager* cutscenes = Existing<ActionManager>();
    return !cutscenes || !cutscenes->IsRunning;
}

void StorageController::SaveAll(bool fromMatch3) {
    SceneLoader* scenes = Existing<SceneLoader>();
    if (fromMatch3 || !scenes || scenes->CurrentSceneName != SceneLoader::LEVEL) isWished = true;
}

void StorageController::SaveThisFrame() { mustSave = mustSave || MaySave(); }

void StorageController::EndFrame() {
    if (!mustSave && (!isWished || Storage().IsWriting() || !MaySave())) return;
    TakeState();
    Storage().SaveInBackground(data);
}

bool StorageController::SaveAllNow() {
    if (!mustSave && !MaySave()) return false;
    TakeState();
    return Storage().SaveUserProgress(data);
}

void StorageController::TakeState() {
    isWished = mustSave = false;
    data->Update();
    GameServer::Instance().UploadSave(data);
}

// --- the characters that the story has placed

void StorageController::AddCharactersInCache(const CharacterSystem::BaseCharacter& character) {
    CharacterData& characters = Data().characterData;
    CharacterData::SCharacter* record = characters.Find(character.characterName);
    if (!record) record = &characters.characters.emplace_back();
    record->CharacterName = character.characterName;
    record->IdleEnabled = character.CharacterAI && character.CharacterAI->IsEnabled();
    record->Position = character.GetPosition();
}

void StorageController::RemoveCharacterFromCache(const CharacterSystem::BaseCharacter& character) {
    CharacterData& characters = Data().characterData;
    if (auto* record = characters.Find(character.characterName))
        characters.characters.erase(characters.characters.begin() + (record - characters.characters.data()));
}

void StorageController::SpawnSavedCharacters() { Data().characterData.Apply(); }
