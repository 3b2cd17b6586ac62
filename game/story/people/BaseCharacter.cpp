#include "game/story/people/BaseCharacter.h"

#include "engine/base/Describe.h"
#include "game/story/people/CharacterAnimatorController.h"
#include "game/story/people/MainCharacterAI.h"
#include "game/story/people/MovementController.h"

using CharacterSystem::BaseCharacter;

DESCRIBE(CharacterSystem::BaseCharacter) {
    type.Base<Component>();
    type.Field("characterName", &BaseCharacter::characterName);
    type.Field("dialogueOffset", &BaseCharacter::dialogueOffset);
}

void BaseCharacter::WhenCreated() {
    AnimController = Get<CharacterAnimatorController>();
    MovementController = Get<::MovementController>();
    CharacterAI = Get<MainCharacterAI>();
    if (CharacterAI) CharacterAI->characterName = characterName;
}
