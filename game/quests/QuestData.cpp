#include "game/quests/QuestData.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/Constants.h"
#include "game/quests/QuestSystem.h"

DESCRIBE(Quests::Quest::State) {
    type.Value("Locked", Quests::Quest::State::Locked);
    type.Value("Available", Quests::Quest::State::Available);
    type.Value("Building", Quests::Quest::State::Building);
    type.Value("Complete", Quests::Quest::State::Complete);
}
DESCRIBE(QuestData::SQuest) {
    type.Field("Name", &QuestData::SQuest::Name);
    type.Field("State", &QuestData::SQuest::State);
    type.Field("Paid", &QuestData::SQuest::Paid);
}
DESCRIBE(QuestData) {
    type.Field("currentChapter", &QuestData::currentChapter);
    type.Field("currentDay", &QuestData::currentDay);
    type.Field("quests", &QuestData::quests);
}

QuestData::QuestData() : currentChapter(Constants::DEFAULT_CHAPTER) {}

using Quests::Quest;
using Quests::QuestSystem;

void QuestData::Update() {
    QuestSystem* story = QuestSystem::Instance();
    if (!story || story->Chapters.empty()) return;   // what was read stays
    currentChapter = story->CurrentChaperId;
    if (auto* chapter = story->GetCurrentChapter()) currentDay = chapter->CurrentDayId;
    quests.clear();
    for (auto& quest : story->AllQuests) {
        if (quest->Status == Quest::State::Complete) quests.push_back({quest->Id, Quest::State::Complete});
        else if (quest->Status == Quest::State::Building || quest->IsPaid) quests.push_back({quest->Id, Quest::State::Available, true});
    }
}

// A save may name quests and chapters that the story no longer has.
void QuestData::Apply() {
    QuestSystem* story = QuestSystem::Instance();
    if (!story || story->Chapters.empty()) return;
    story->UpdateQuestsRelations();
    auto letGo = [&](const std::vector<std::string>& ids) {
        for (const std::string& id : ids)
            if (Quest* next = story->GetQuestByName(id)) next->MakeAvailable(false);
    };
    for (const SQuest& saved : quests) {
        Quest* quest = story->GetQuestByName(saved.Name);
        if (!quest) continue;
        quest->IsPaid = saved.Paid;
        if (saved.State != Quest::State::Building && saved.State != Quest::State::Complete) continue;
        quest->Status = saved.State;
        letGo(quest->QuestsOnStart);
        if (saved.State == Quest::State::Complete) letGo(quest->QuestsOnFinish);
    }
    auto* chapter = story->GetChapter(currentChapter);
    if (!chapter) return Log::Error("The story has no chapter '{}'", currentChapter);
    story->CurrentChaperId = currentChapter;
    if (chapter->GetDay(currentDay)) chapter->CurrentDayId = currentDay;
}
