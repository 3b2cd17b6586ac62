#include "game/story/cutscenes/ActionManager.h"

#include "engine/base/Describe.h"

DESCRIBE(ActionManager) { type.Base<Component>(); }
