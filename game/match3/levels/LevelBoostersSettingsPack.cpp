#include "game/match3/levels/LevelBoostersSettingsPack.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelBoostersSettingsPack) { type.Base<Asset>(); }
