#include "game/quests/QuestData.h"

#include "engine/base/Describe.h"
#include "game/core/Constants.h"

DESCRIBE(Quests::Quest::State) {
    type.Value("Locked", Quests::Quest::State::Locked);
    type.Value("Available", Quests::Quest::State::Available);
    type.Value("Building", Quests::Quest::State::Building);
    type.Value("Complete", Quests::Quest::State::Complete);
}
DESCRIBE(QuestData::SQuest) {
    type.Field("Name", &QuestData::SQuest::Name);
    type.Field("State", &QuestData::SQuest::State);
}
DESCRIBE(QuestData) {
    type.Field("currentChapter", &QuestData::currentChapter);
    type.Field("currentDay", &QuestData::currentDay);
    type.Field("quests", &QuestData::quests);
}

QuestData::QuestData() : currentChapter(Constants::DEFAULT_CHAPTER) {}
