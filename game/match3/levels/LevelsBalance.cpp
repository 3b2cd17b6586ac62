#include "game/match3/levels/LevelsBalance.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelReward) {
    type.Field<&LevelReward::type>().Attribute();
    type.Field<&LevelReward::count>().Attribute("value");
}
DESCRIBE(LevelBalance) {
    type.Field<&LevelBalance::capacity>().Attribute();
    type.Field<&LevelBalance::levelId>().Attribute("file");
    type.Field<&LevelBalance::coins>().Attribute();
    type.Field<&LevelBalance::steps>().Attribute();
    type.Field<&LevelBalance::time>().Attribute();
    type.Field<&LevelBalance::withoutReward>().Attribute().Default("false");
    type.Field<&LevelBalance::levelRewards>().Items("reward", true);
    type.Field<&LevelBalance::boosterStep>().Attribute();
    type.Field<&LevelBalance::share>().Attribute().Default("false");
    type.Field<&LevelBalance::levelVersion>().Attribute("levels_version").Default("0");
    type.Field<&LevelBalance::d>().Attribute().Default("0");
    type.Field<&LevelBalance::levelDate>().Attribute().Default("0");
}
DESCRIBE(LevelBalanceGroup) {
    type.Field<&LevelBalanceGroup::type>().Attribute();
    type.Field<&LevelBalanceGroup::key>().Attribute();
    type.Field<&LevelBalanceGroup::typeId>().Attribute();
    type.Field<&LevelBalanceGroup::levels>().Xml("LevelData").Items("level", true);
}
DESCRIBE(LevelsBalance) { type.Field<&LevelsBalance::groups>().Xml("LevelGroupData").Items("LevelGroup", true); }
