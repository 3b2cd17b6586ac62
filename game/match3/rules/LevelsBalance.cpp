#include "game/match3/rules/LevelsBalance.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelReward) {
    type.Field("type", &LevelReward::type);
    type.Field("count", &LevelReward::count);
}
DESCRIBE(LevelBalance) {
    type.Field("levelId", &LevelBalance::levelId);
    type.Field("steps", &LevelBalance::steps);
    type.Field("time", &LevelBalance::time);
    type.Field("capacity", &LevelBalance::capacity);
    type.Field("coins", &LevelBalance::coins);
    type.Field("withoutReward", &LevelBalance::withoutReward);
    type.Field("levelRewards", &LevelBalance::levelRewards);
    type.Field("boosterStep", &LevelBalance::boosterStep);
    type.Field("share", &LevelBalance::share);
    type.Field("levelVersion", &LevelBalance::levelVersion);
    type.Field("levelDate", &LevelBalance::levelDate);
    type.Field("d", &LevelBalance::d);
}
DESCRIBE(LevelBalanceGroup) {
    type.Field("type", &LevelBalanceGroup::type);
    type.Field("key", &LevelBalanceGroup::key);
    type.Field("typeId", &LevelBalanceGroup::typeId);
    type.Field("levels", &LevelBalanceGroup::levels);
}
DESCRIBE(LevelsBalance) {
    type.Base<Asset>();
    type.Field("groups", &LevelsBalance::groups);
}
