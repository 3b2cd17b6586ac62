#include "game/match3/levels/LevelsBalance.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelReward) {
    type.Field("type", &LevelReward::type).Attribute();
    type.Field("count", &LevelReward::count).Attribute("value");
}
DESCRIBE(LevelBalance) {
    type.Field("capacity", &LevelBalance::capacity).Attribute();
    type.Field("levelId", &LevelBalance::levelId).Attribute("file");
    type.Field("coins", &LevelBalance::coins).Attribute();
    type.Field("steps", &LevelBalance::steps).Attribute();
    type.Field("time", &LevelBalance::time).Attribute();
    type.Field("withoutReward", &LevelBalance::withoutReward).Attribute().Default("false");
    type.Field("levelRewards", &LevelBalance::levelRewards).Items("reward", true);
    type.Field("boosterStep", &LevelBalance::boosterStep).Attribute();
    type.Field("share", &LevelBalance::share).Attribute().Default("false");
    type.Field("levelVersion", &LevelBalance::levelVersion).Attribute("levels_version").Default("0");
    type.Field("d", &LevelBalance::d).Attribute().Default("0");
    type.Field("levelDate", &LevelBalance::levelDate).Attribute().Default("0");
}
DESCRIBE(LevelBalanceGroup) {
    type.Field("type", &LevelBalanceGroup::type).Attribute();
    type.Field("key", &LevelBalanceGroup::key).Attribute();
    type.Field("typeId", &LevelBalanceGroup::typeId).Attribute();
    type.Field("levels", &LevelBalanceGroup::levels).Xml("LevelData").Items("level", true);
}
DESCRIBE(LevelsBalance) { type.Field("groups", &LevelsBalance::groups).Xml("LevelGroupData").Items("LevelGroup", true); }
