#pragma once

#include <string>

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

class CharacterAnimatorController;
class MainCharacterAI;
class MovementController;

namespace CharacterSystem {

// Somebody who stands in the park: a person, an animal or a vehicle. The game knows it by its name.
class BaseCharacter : public Component {
 public:
    std::string characterName;
    Vec3 dialogueOffset{0, 2, 0};                      // where his bubbles float
    Ref<CharacterAnimatorController> AnimController;   // these three may be missing
    Ref<::MovementController> MovementController;
    Ref<MainCharacterAI> CharacterAI;

    Vec3 GetPosition() const { return object->Position(); }
    void SetPosition(Vec3 position) { object->SetPosition(position); }
    void SetRotation(Vec3 degrees) { object->SetAngles(degrees); }

    void WhenCreated() override;
};

}   // namespace CharacterSystem
