#pragma once

#include "game/park/buildings/BaseInteractableGameobject.h"

class MainCharacterAI;

namespace CharacterSystem {

// A character answers when he is touched.
class CharacterInteract : public InteractableObject3D {
 public:
    Ref<MainCharacterAI> targetCharacter;   // his own, if no other is given
    void WhenCreated() override;
    void OnClick(PointerEvent& pointer) override;
};

}   // namespace CharacterSystem
