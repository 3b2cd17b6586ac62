#include "game/quests/BaseQuestPack.h"

#include <algorithm>

#include "game/core/Node.h"
#include "game/core/StoryScenes.h"

using namespace Quests;

Quest* QuestGroup::GetAvalailableQuest() const {
    auto found = std::find_if(_quests.begin(), _quests.end(), [](const Quest* quest) { return quest->IsOpen(); });
    return found == _quests.end() ? nullptr : *found;
}
Quest* QuestGroup::GetAvalailableEventsQuest() const {
    auto found = std::find_if(_quests.begin(), _quests.end(), [](const Quest* quest) { return quest->EventsQuest && !quest->Autostart && quest->IsOpen(); });
    return found == _quests.end() ? nullptr : *found;
}
int QuestGroup::GetCompletedGuestsCount() const {
    return static_cast<int>(std::count_if(_quests.begin(), _quests.end(), [](const Quest* quest) { return quest->Status == Quest::State::Complete; }));
}

void BaseQuestPack::AddQuest(Quest* quest) {
    Quests.push_back(quest);
    auto group = std::find_if(QuestGroups.begin(), QuestGroups.end(), [&](auto& known) { return known->GroupId == quest->GroupId; });
    if (group == QuestGroups.end()) group = QuestGroups.insert(group, std::make_unique<QuestGroup>(QuestGroup{quest->GroupId, quest->QuestPack, {}}));
    (*group)->AddQuest(quest);
}

void BaseQuestPack::RunZeroQuests() {
    for (Quest* quest : std::vector(Quests))
        if (quest->Status == Quest::State::Available && quest->Autostart) quest->Start();
}
void BaseQuestPack::Update() {
    for (Quest* quest : Quests)
        if (quest->Status == Quest::State::Building) quest->Update();
}

template <class Fits>
static std::vector<Quest*> Only(const std::vector<Quest*>& all, Fits&& fits) {
    std::vector<Quest*> found;
    std::copy_if(all.begin(), all.end(), std::back_inserter(found), fits);
    return found;
}
std::vector<Quest*> BaseQuestPack::GetAvailableQuests() const {
    return Only(Quests, [](const Quest* quest) { return quest->IsOpen(); });
}
std::vector<Quest*> BaseQuestPack::GetCompletedQuests() const {
    return Only(Quests, [](const Quest* quest) { return quest->Status == Quest::State::Complete; });
}
bool BaseQuestPack::AllLockedQuests() const {
    return std::all_of(Quests.begin(), Quests.end(), [](const Quest* quest) { return quest->Status == Quest::State::Locked; });
}

std::vector<QuestGroup*> BaseQuestPack::GetAvailableQuestGroups() {
    std::vector<QuestGroup*> found;
    for (auto& group : QuestGroups)
        if (group->GetAvalailableQuest()) found.push_back(group.get());
    return found;
}
std::vector<QuestGroup*> BaseQuestPack::GetCompletedQuestGroups() const {
    std::vector<QuestGroup*> found;
    for (auto& group : QuestGroups)
        if (!group->GetAvalailableQuest()) found.push_back(group.get());
    return found;
}

std::vector<QuestGroup*> EventPack::GetAvailableQuestGroups() {
    return IsEventPackUnlocked() ? BaseQuestPack::GetAvailableQuestGroups() : std::vector<QuestGroup*>{};
}

bool EventPack::IsEventPackUnlocked() const {
    if (continueWhenAnyQuestComplete && GetCompletedQuestsCount() > 0) return true;
    for (auto& condition : Conditions) condition->Update();
    return std::all_of(Conditions.begin(), Conditions.end(), [](auto& condition) { return condition->GetState(); });
}

void EventPack::TryRunEventPack() {
    const bool isSceneRunning = StoryScenes::IsScenePlaying();
    if (IsEventPackUnlocked() && !isSceneRunning) RunZeroQuests();
}
