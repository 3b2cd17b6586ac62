#include "game/quests/QuestsDatabase.h"

#include "engine/base/Describe.h"

DESCRIBE(QuestsDatabase::QuestBuilding) {
    type.Fields<&QuestsDatabase::QuestBuilding::name, &QuestsDatabase::QuestBuilding::progressSkin,
                &QuestsDatabase::QuestBuilding::isAvailableBuilding>();
}
DESCRIBE(QuestsDatabase::QuestInfo) {
    type.Fields<&QuestsDatabase::QuestInfo::id, &QuestsDatabase::QuestInfo::buildings>();
}
DESCRIBE(QuestsDatabase::AreaQuest) {
    type.Fields<&QuestsDatabase::AreaQuest::areaKey, &QuestsDatabase::AreaQuest::questKey>();
}
DESCRIBE(QuestsDatabase::CharacterQuest) {
    type.Fields<&QuestsDatabase::CharacterQuest::characterName, &QuestsDatabase::CharacterQuest::position,
                &QuestsDatabase::CharacterQuest::applyStartDirection, &QuestsDatabase::CharacterQuest::direction,
                &QuestsDatabase::CharacterQuest::questKey>();
}
DESCRIBE(QuestsDatabase) {
    type.Base<Asset>();
    type.Fields<&QuestsDatabase::quests, &QuestsDatabase::animalQuests, &QuestsDatabase::needCharacters,
                &QuestsDatabase::characterQuests>();
}
