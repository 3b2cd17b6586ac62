#include "game/quests/QuestsDatabase.h"

#include "engine/base/Describe.h"

DESCRIBE(QuestsDatabase::QuestBuilding) {
    type.Field("name", &QuestsDatabase::QuestBuilding::name);
    type.Field("progressSkin", &QuestsDatabase::QuestBuilding::progressSkin);
    type.Field("isAvailableBuilding", &QuestsDatabase::QuestBuilding::isAvailableBuilding);
}
DESCRIBE(QuestsDatabase::QuestInfo) {
    type.Field("id", &QuestsDatabase::QuestInfo::id);
    type.Field("buildings", &QuestsDatabase::QuestInfo::buildings);
}
DESCRIBE(QuestsDatabase::AreaQuest) {
    type.Field("areaKey", &QuestsDatabase::AreaQuest::areaKey);
    type.Field("questKey", &QuestsDatabase::AreaQuest::questKey);
}
DESCRIBE(QuestsDatabase::CharacterQuest) {
    type.Field("characterName", &QuestsDatabase::CharacterQuest::characterName);
    type.Field("position", &QuestsDatabase::CharacterQuest::position);
    type.Field("applyStartDirection", &QuestsDatabase::CharacterQuest::applyStartDirection);
    type.Field("direction", &QuestsDatabase::CharacterQuest::direction);
    type.Field("questKey", &QuestsDatabase::CharacterQuest::questKey);
}
DESCRIBE(QuestsDatabase) {
    type.Base<Asset>();
    type.Field("quests", &QuestsDatabase::quests);
    type.Field("animalQuests", &QuestsDatabase::animalQuests);
    type.Field("needCharacters", &QuestsDatabase::needCharacters);
    type.Field("characterQuests", &QuestsDatabase::characterQuests);
}
