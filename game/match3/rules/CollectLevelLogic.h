#pragma once

#include "game/match3/board/Side.h"
#include "game/match3/goals/CollectingTask.h"
#include "game/match3/rules/LevelLogic.h"

// The logic of every level: it is won when all its goals are met. Cleared pieces go to the first goal that still wants
// them.
class CollectLevelLogic : public LevelLogic {
 public:
    struct RainbowTarget {
        float rainbowProbability = 0;   // per cent
        std::vector<Side> sides;
    };

    std::vector<std::shared_ptr<CollectingTask>> TaskList;   // the main ones first
    RainbowTarget rainbowTarget;                             // the rainbow of a full bottle may land beside goals

    void AddTask(std::shared_ptr<CollectingTask> task);
    void RemoveTask(const CollectingTask* task);
    CollectingTask* GetTask(int id) const;                   // the first one for these pieces, or none
    std::vector<Ref<CollectingTask>> GetMainTaskList() const;
    bool CheckId(const Chip& chip) const;                    // some goal, hidden ones too, is about such chips
    bool IsTarget(const Slot& slot) const;
    void UpdateCollectingDataInHUD() const;   // spare

    void Initialize(const FieldData& fieldData) override;
    bool IsPlaying() const override { return true; }
    bool IsComplete() const override;
    bool Collect(const CollectItemData& data) override;
    bool CollectionItem(int id) const override;
    bool CanReplaceItem(int id) const override;
    Slot* GetRandomSlotToReplaceChipByRainbow() override;
    void WhenDestroyed() override;

 private:
    void AddGoals(const FieldData& fieldData);
    void TaskUpdated(CollectingTask* task);
    void TaskCompleted(CollectingTask* task);
    void StopListening(CollectingTask& task);
    Routine CollectFor(std::shared_ptr<CollectingTask> task, CollectItemData data);
};
