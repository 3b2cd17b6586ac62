#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/quests/Quest.h"

namespace Cutscene {
class ConditionNode;
}

namespace Quests {

// Quests of one pack that share a row of the journal: it shows the first one that is open.
struct QuestGroup {
    std::string GroupId, PackId;
    std::vector<Quest*> _quests;

    Quest* GetAvalailableQuest() const;          // none: all are done, or none is open yet
    Quest* GetAvalailableEventsQuest() const;    // that the journal shows and the player begins
    bool IsSingleQuestGroup() const { return _quests.size() == 1; }
    int GetGuestsCount() const { return static_cast<int>(_quests.size()); }
    int GetCompletedGuestsCount() const;
    bool GroupIsCompleted() const { return GetCompletedGuestsCount() == GetGuestsCount(); }   // spare
    void AddQuest(Quest* quest) { _quests.push_back(quest); }
};

// Quests that belong together: those of a day of the story, of an event, or of one animal area.
struct BaseQuestPack {
    std::string Id, Name;
    std::vector<Quest*> Quests;                  // the quest system owns them
    std::vector<std::unique_ptr<QuestGroup>> QuestGroups;

    virtual ~BaseQuestPack() = default;
    virtual std::string GetHeadingKey() const { return "Day." + Id; }           // of the sheet Quests
    virtual std::vector<QuestGroup*> GetAvailableQuestGroups();

    void AddQuest(Quest* quest);
    void RunZeroQuests();                        // begins those that begin by themselves
    void Update();                               // each frame: their time passes

    bool AnyAvailableQuest() const { return GetAvailableQuestsCount() > 0; }   // that the player can take up or has begun
    std::vector<Quest*> GetAvailableQuests() const;
    int GetAvailableQuestsCount() const { return static_cast<int>(GetAvailableQuests().size()); }
    bool AllLockedQuests() const;   // spare
    std::vector<Quest*> GetCompletedQuests() const;
    std::vector<QuestGroup*> GetCompletedQuestGroups() const;                  // spare: those without an open quest
    int GetTotalQuestsCount() const { return static_cast<int>(Quests.size()); }
    int GetCompletedQuestsCount() const { return static_cast<int>(GetCompletedQuests().size()); }
};

struct AnimalAreaPack : BaseQuestPack {};        // its id is the area's key

// Comes when its conditions hold.
struct EventPack : BaseQuestPack {
    bool continueWhenAnyQuestComplete = true;    // what has begun stays, also when they hold no longer
    std::vector<Ref<Cutscene::ConditionNode>> Conditions;

    std::vector<QuestGroup*> GetAvailableQuestGroups() override;
    bool IsEventPackUnlocked() const;
    void TryRunEventPack();
};

}   // namespace Quests
