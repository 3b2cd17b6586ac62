#include "game/match3/rules/CollectLevelLogic.h"

#include "engine/base/Describe.h"

DESCRIBE(CollectLevelLogic) { type.Base<LevelLogic>(); }
