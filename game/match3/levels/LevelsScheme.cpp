/*
 * Maps the nested test group structs to XML for the reflection layer: plain values such as keys,
 * types and file names become attributes, while each vector gets a wrapper element with its
 * entries inside, from LevelGroups down to Variant.
 */
#include "game/match3/levels/LevelsScheme.h"

#include "engine/base/Describe.h"

DESCRIBE(ABLevelVariant) { type.Field<&ABLevelVariant::filename>().Attribute(); }
DESCRIBE(ABLevel) {
    type.Field<&ABLevel::key>().Attribute();
    type.Field<&ABLevel::variants>().Xml("Variants").Items("Variant", true);
}
DESCRIBE(ABGroup) {
    type.Field<&ABGroup::groupId>().Attribute("name");
    type.Field<&ABGroup::levels>().Xml("Levels").Items("Level", true);
}
DESCRIBE(LevelSchemeGroup) {
    type.Field<&LevelSchemeGroup::type>().Attribute();
    type.Field<&LevelSchemeGroup::key>().Attribute();
    type.Field<&LevelSchemeGroup::abGroups>().Xml("ABGroups").Items("ABGroup", true);
}
DESCRIBE(LevelsScheme) { type.Field<&LevelsScheme::groups>().Xml("LevelGroups").Items("LevelGroup", true); }
