#pragma once

#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "game/core/BaseData.h"

namespace CharacterSystem {
class BaseCharacter;
}

// The characters that the story has placed in the park.
struct CharacterData : BaseData {
    struct SCharacter {
        std::string CharacterName;
        bool IdleEnabled = false;
        Vec3 Position;
        std::string skin;
    };

    std::vector<SCharacter> characters;   // its key in the save begins with a Cyrillic letter

    void Update() override;
    void Apply() override;
    SCharacter* Find(const std::string& name);
    void Add(const CharacterSystem::BaseCharacter& character);
    void Remove(const CharacterSystem::BaseCharacter& character);
};
