#include "game/match3/rules/LevelLogic.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelLogic) { type.Base<Component>(); }
