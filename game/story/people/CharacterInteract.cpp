#include "game/story/people/CharacterInteract.h"

#include "engine/base/Describe.h"
#include "game/story/people/MainCharacterAI.h"

using CharacterSystem::CharacterInteract;

DESCRIBE(CharacterSystem::CharacterInteract) {
    type.Base<InteractableObject3D>();
    type.Field<&CharacterInteract::targetCharacter>();
}

void CharacterInteract::WhenCreated() {
    InteractableObject3D::WhenCreated();
    if (!targetCharacter) targetCharacter = Get<MainCharacterAI>();
}
void CharacterInteract::OnClick(PointerEvent& pointer) {
    InteractableObject3D::OnClick(pointer);
    if (targetCharacter) targetCharacter->StartClickAction();
}
