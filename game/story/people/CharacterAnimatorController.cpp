#include "game/story/people/CharacterAnimatorController.h"

#include "engine/base/Describe.h"

DESCRIBE(CharacterAnimatorController) { type.Base<Component>(); }
