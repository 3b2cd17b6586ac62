#pragma once

#include <map>
#include <string>

#include "engine/scene/Component.h"
#include "game/story/people/PassersData.h"

namespace CharacterSystem {
class BaseCharacter;
}

namespace Passers {

// Lets visitors come to a part of the park. Whoever leaves makes room for another; while a scene is played all wait
// outside.
class PassersController : public Component {
 public:
    std::string dataBaseName;
    int currentCount = 0;

    void WhenStarted() override;
    void WhenDestroyed() override;

 private:
    using Character = CharacterSystem::BaseCharacter;
    void SpawnCharacterWithDelay(int count = 1);
    void SpawnCharacter();
    void SpawnCharacter(PassersData& data);
    void OnRemoveCharacter(Character* character);

    Ref<PassersDataBase> dataBase;
    std::map<std::string, Ref<Character>> _characters;
};

// Birds come once, with the park, and stay.
class BirdsController : public Component {
 public:
    std::string dataBaseName;
    int currentCount = 0;
    void WhenStarted() override;

 private:
    void SpawnBirds();
    void SpawnBird(PassersData& data);
};

}   // namespace Passers
