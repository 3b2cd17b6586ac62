#pragma once

#include <string>

#include "engine/scene/Component.h"

class ObjectTransition;
namespace CharacterSystem {
class BaseCharacter;
}

// Shows a character of his own at its place, whom the story does not know. Spare: no map has any of these yet.
class ManualCharacterLocationAsset : public Component {
 public:
    std::string characterName;
    void Spawn();
    void Remove();

 private:
    Ref<CharacterSystem::BaseCharacter> m_Character;
    Ref<ObjectTransition> m_Transition;   // how he comes and goes; may be absent
};

// The same, whenever the place is shown.
class CharacterLocationAsset : public ManualCharacterLocationAsset {
 public:
    void WhenEnabled() override { Spawn(); }
    void WhenDisabled() override { Remove(); }
};
