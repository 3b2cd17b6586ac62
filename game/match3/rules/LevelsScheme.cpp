#include "game/match3/rules/LevelsScheme.h"

#include "engine/base/Describe.h"

DESCRIBE(ABLevelVariant) { type.Field("filename", &ABLevelVariant::filename); }
DESCRIBE(ABLevel) {
    type.Field("key", &ABLevel::key);
    type.Field("variants", &ABLevel::variants);
}
DESCRIBE(ABGroup) {
    type.Field("groupId", &ABGroup::groupId);
    type.Field("levels", &ABGroup::levels);
}
DESCRIBE(LevelSchemeGroup) {
    type.Field("type", &LevelSchemeGroup::type);
    type.Field("key", &LevelSchemeGroup::key);
    type.Field("abGroups", &LevelSchemeGroup::abGroups);
}
DESCRIBE(LevelsScheme) {
    type.Base<Asset>();
    type.Field("groups", &LevelsScheme::groups);
}
