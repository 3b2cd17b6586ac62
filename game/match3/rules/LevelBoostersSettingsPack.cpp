/*
 * Describes the booster settings pack as an Asset, without own fields.
 */
#include "game/match3/rules/LevelBoostersSettingsPack.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelBoostersSettingsPack) { type.Base<Asset>(); }
