#include "game/quests/QuestData.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"
#include "game/park/location/LocationController.h"
#include "game/quests/QuestSystem.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/cutscenes/QuestObject.h"
#include "game/story/cutscenes/nodes/BuildingNodes.h"

DESCRIBE(Quests::Quest::State) {
    type.Value("Locked", Quests::Quest::State::Locked);
    type.Value("Available", Quests::Quest::State::Available);
    type.Value("Building", Quests::Quest::State::Building);
    type.Value("Complete", Quests::Quest::State::Complete);
}
DESCRIBE(QuestData::SQuest) {
    type.Fields<&QuestData::SQuest::Name, &QuestData::SQuest::State, &QuestData::SQuest::Paid,
                &QuestData::SQuest::EndTime>();
}
DESCRIBE(QuestData) {
    type.Fields<&QuestData::currentChapter, &QuestData::currentDay, &QuestData::quests>();
}

QuestData::QuestData() : currentChapter(Constants::DEFAULT_CHAPTER) {}

using Quests::Quest;
using Quests::QuestSystem;

// Its last scene is on, and nothing that the scene changes is in the park yet. Whoever ends the game now lives through it
// again, for nothing.
static const Quest* QuestInItsLastScene() {
    const ActionManager* scenes = ActionManager::Instance();
    if (!scenes || !scenes->IsRunning || scenes->StageQueue.empty()) return nullptr;
    const Quest* quest = scenes->StageQueue.front()->ParentQuest.Get();
    return quest && quest->Status == Quest::State::Complete ? quest : nullptr;
}

static int EndOfWork(const Quest& quest) {
    constexpr int kLongAgo = 1;                                            // also when the clock is set back
    const bool isReady = quest.DurationTotal > 0 && quest.Duration == 0;   // only his tap is missing
    return isReady ? kLongAgo : quest.GetEndTime();
}

// A newer game on the player's other phone may have led him beyond the story of this one: what it wrote stays.
void QuestData::Update() {
    QuestSystem* story = QuestSystem::Instance();
    if (!story || story->Chapters.empty()) return;   // what was read stays
    const auto* today = story->GetCurrentChapter() ? story->GetCurrentChapter()->GetCurrentDay() : nullptr;
    const bool isBeyond = !story->GetChapter(currentChapter) && today && !today->AnyAvailableQuest();
    if (!isBeyond) {
        currentChapter = story->CurrentChaperId;
        if (today) currentDay = today->Id;
    }
    const Quest* shown = QuestInItsLastScene();
    if (shown && shown->ParentDay) {
        currentChapter = shown->ParentDay->ParentChapter->Id;
        currentDay = shown->ParentDay->Id;
    }
    std::erase_if(quests, [&](const SQuest& record) { return story->GetQuestByName(record.Name); });
    for (auto& quest : story->AllQuests) {
        if (quest->Status == Quest::State::Complete && quest.get() != shown) quests.push_back({quest->Id, Quest::State::Complete});
        else if (quest->Status == Quest::State::Building || quest->IsPaid || quest.get() == shown)
            quests.push_back({quest->Id, Quest::State::Available, true, EndOfWork(*quest)});
    }
}

// The house on which the scene that begins the quest starts the work.
static const Cutscene::BuildingBuildNode* FindSite(const Quest& quest) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    auto* scene = bundles && !quest.ActionsOnStart.empty()
                      ? bundles->GetActionAsset<Cutscene::QuestObject>(ActionManager::STORY, quest.ActionsOnStart)
                      : nullptr;
    if (!scene) return nullptr;
    for (auto& stage : scene->stage)
        for (auto& step : stage->action)
            if (auto* build = dynamic_cast<const Cutscene::BuildingBuildNode*>(step.Get())) return build;
    return nullptr;
}

// What was begun stands in the park again as it was left, with its clock or its tick; its first scene has been seen.
static void GoOnWithWork(Quest& quest, int endTime) {
    const auto* site = FindSite(quest);
    Building* building = site ? LocationController::FindBuilding(site->BuildingName) : nullptr;
    if (!building) return;
    quest.Status = Quest::State::Building;
    quest.TimedBuilding = building->buildingName;
    quest.RestartTimer(endTime);
    building->ChangeProgressSkin(site->ProgressSkin);
}

static void GoToLastOpenDay(QuestSystem& story) {
    for (auto& quest : story.AllQuests) {
        if (!quest->ParentDay || quest->Status == Quest::State::Locked) continue;
        story.CurrentChaperId = quest->ParentDay->ParentChapter->Id;
        quest->ParentDay->ParentChapter->CurrentDayId = quest->ParentDay->Id;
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
        if (saved.State == Quest::State::Building || saved.State == Quest::State::Complete) quest->Status = saved.State;
        else if (!saved.Paid) continue;
        quest->LetGoOnStart(false);
        if (saved.State == Quest::State::Complete) letGo(quest->QuestsOnFinish);
    }
    for (const SQuest& saved : quests)
        if (Quest* quest = saved.EndTime ? story->GetQuestByName(saved.Name) : nullptr; quest && quest->IsOpen()) GoOnWithWork(*quest, saved.EndTime);
    auto* chapter = story->GetChapter(currentChapter);
    if (!chapter) {
        Log::Error("The story has no chapter '{}'", currentChapter);
        return GoToLastOpenDay(*story);
    }
    story->CurrentChaperId = currentChapter;
    if (chapter->GetDay(currentDay)) chapter->CurrentDayId = currentDay;
}
