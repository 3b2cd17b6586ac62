#pragma once

#include "game/economy/products/ProductsPack.h"
#include "game/events/LevelBlock.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/levels/LevelEventPart.h"

// Levels without an end: boards that the player knows come again in another order, with a present after each stage.
class InfinityLevelsEventItem : public SpecialEventItem {
 public:
    std::vector<LevelBlock> levelBlocks;                // one for each track
    LevelBlock& GetBlock(Match3Type type, std::string_view key);   // made when it is missing

    std::shared_ptr<EventData::SEvent> CreateNewSaveData() override;
    void Load(const EventData::SEvent& record) override;
    void Save(EventData::SEvent& record) override;
};

class InfinityLevelEventPart : public LevelEventPart {
 public:
    int initialMinLevel = 0, initialMaxLevel = 0;       // of the first stage; all are as long as that
    int minRandomLevel = 0, maxRandomLevel = 0;         // the boards, without the last number
    int tailSize = 0;                                   // so many others come before one comes again

    LevelBlock& GetBlock() const;
    int GenerateNewLevel();                             // draws the next board
    void UpdateStage();                                 // the player enters the next level
    void IncreaseStage();                               // when he has reached the end of one
    bool IsStageComplete() const { return GetBlock().currentLevel >= GetBlock().maxLevel; }

    void OnInit() override;
    void StartEvent() override;
    void UpdateEvent() override;
};

class InfinityLevelRewardPart : public EventPart {
 public:
    Ref<Products::NestedProductsPackWithWeight> rewardsList;
    std::vector<int> rewardIndexes;                     // of the present that is drawn and not given yet

    Products::ProductsPackWithWeight* GetReward();
    void Save(EventData::SEvent& record) override { record.rewards = rewardIndexes; }
    void Load(const EventData::SEvent& record) override { rewardIndexes = record.rewards; }
};
