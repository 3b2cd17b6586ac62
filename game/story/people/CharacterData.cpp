#include "game/story/people/CharacterData.h"

#include "engine/base/Describe.h"
#include "game/core/GeneralSettings.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/MainCharacterAI.h"
#include "game/story/people/ParkCast.h"

DESCRIBE(CharacterData::SCharacter) {
    type.Fields<&CharacterData::SCharacter::CharacterName, &CharacterData::SCharacter::IdleEnabled,
                &CharacterData::SCharacter::Position, &CharacterData::SCharacter::skin>();
}
DESCRIBE(CharacterData) {
    type.Field("\u0441haracters", &CharacterData::characters);   // the first letter is Cyrillic
}

CharacterData::SCharacter* CharacterData::Find(const std::string& name) {
    for (SCharacter& record : characters)
        if (record.CharacterName == name) return &record;
    return nullptr;
}

void CharacterData::Add(const CharacterSystem::BaseCharacter& character) {
    SCharacter* record = Find(character.characterName);
    if (!record) record = &characters.emplace_back();
    record->CharacterName = character.characterName;
    record->IdleEnabled = character.CharacterAI && character.CharacterAI->IsEnabled();
    record->Position = character.GetPosition();
}

void CharacterData::Remove(const CharacterSystem::BaseCharacter& character) {
    if (auto* record = Find(character.characterName)) characters.erase(characters.begin() + (record - characters.data()));
}

// Only who stands in the park is brought up to date: the story adds and removes the records.
void CharacterData::Update() {
    ParkCast* cast = ParkCast::Instance();
    if (!cast) return;
    for (SCharacter& record : characters)
        if (auto* character = cast->GetCharacterByName(record.CharacterName, false)) {
            record.Position = character->GetPosition();
            record.IdleEnabled = character->CharacterAI && character->CharacterAI->IsEnabled();
            record.skin = character->skinManager.currentSkin;
        }
}

void CharacterData::Apply() {
    ParkCast* cast = ParkCast::Instance();
    if (!cast) return;
    for (size_t i = characters.size(); i-- > 0;) {   // of two with one name the later counts
        const SCharacter record = characters[i];
        if (cast->GetCharacterByName(record.CharacterName, false)) continue;
        DebugLog("Spawning {}", record.CharacterName);
        if (auto* character = cast->CreateCharacterInScene(record.CharacterName, record.Position, {}, record.IdleEnabled)) character->SetSkin(record.skin);
    }
}
