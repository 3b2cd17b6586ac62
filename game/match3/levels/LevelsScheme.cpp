#include "game/match3/levels/LevelsScheme.h"

#include "engine/base/Describe.h"

DESCRIBE(ABLevelVariant) { type.Field("filename", &ABLevelVariant::filename).Attribute(); }
DESCRIBE(ABLevel) {
    type.Field("key", &ABLevel::key).Attribute();
    type.Field("variants", &ABLevel::variants).Xml("Variants").Items("Variant", true);
}
DESCRIBE(ABGroup) {
    type.Field("groupId", &ABGroup::groupId).Attribute("name");
    type.Field("levels", &ABGroup::levels).Xml("Levels").Items("Level", true);
}
DESCRIBE(LevelSchemeGroup) {
    type.Field("type", &LevelSchemeGroup::type).Attribute();
    type.Field("key", &LevelSchemeGroup::key).Attribute();
    type.Field("abGroups", &LevelSchemeGroup::abGroups).Xml("ABGroups").Items("ABGroup", true);
}
DESCRIBE(LevelsScheme) { type.Field("groups", &LevelsScheme::groups).Xml("LevelGroups").Items("LevelGroup", true); }
