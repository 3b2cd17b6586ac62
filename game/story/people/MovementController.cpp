#include "game/story/people/MovementController.h"

#include "engine/base/Describe.h"

DESCRIBE(MovementController) { type.Base<Component>(); }
