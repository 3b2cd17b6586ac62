#include "game/story/people/MainCharacterAI.h"

#include "engine/base/Describe.h"

DESCRIBE(MainCharacterAI) {
    type.Base<Component>();
    type.Field("MainCharacter", &MainCharacterAI::MainCharacter);
    type.Field("IgnoreDisable", &MainCharacterAI::IgnoreDisable);
}
