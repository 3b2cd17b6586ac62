#include "game/events/infinity/InfinityLevelsEventItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/core/PlayedLevel.h"
#include "game/events/EventRecords.h"
#include "game/match3/board/Utils.h"

DESCRIBE(InfinityLevelsEventItem) { type.Base<SpecialEventItem>(); }
DESCRIBE(InfinityLevelEventPart) {
    type.Base<LevelEventPart>();
    type.Fields<&InfinityLevelEventPart::initialMinLevel, &InfinityLevelEventPart::initialMaxLevel,
                &InfinityLevelEventPart::minRandomLevel, &InfinityLevelEventPart::maxRandomLevel,
                &InfinityLevelEventPart::tailSize>();
}
DESCRIBE(InfinityLevelRewardPart) {
    type.Base<EventPart>();
    type.Field<&InfinityLevelRewardPart::rewardsList>();
}

LevelBlock& InfinityLevelsEventItem::GetBlock(Match3Type type, std::string_view key) {
    auto block = std::ranges::find_if(levelBlocks, [&](auto& each) { return each.blockType == type && each.blockKey == key; });
    if (block == levelBlocks.end()) block = levelBlocks.insert(levelBlocks.end(), {.blockType = type, .blockKey = std::string(key)});
    return *block;
}

std::shared_ptr<EventData::SEvent> InfinityLevelsEventItem::CreateNewSaveData() { return std::make_shared<EventData::SInfinityEvent>(); }
void InfinityLevelsEventItem::Load(const EventData::SEvent& record) {
    SpecialEventItem::Load(record);
    if (auto* infinity = dynamic_cast<const EventData::SInfinityEvent*>(&record)) levelBlocks = infinity->levelBlocks;
}
void InfinityLevelsEventItem::Save(EventData::SEvent& record) {
    SpecialEventItem::Save(record);
    if (auto* infinity = dynamic_cast<EventData::SInfinityEvent*>(&record)) infinity->levelBlocks = levelBlocks;
}

LevelBlock& InfinityLevelEventPart::GetBlock() const { return static_cast<InfinityLevelsEventItem&>(Owner()).GetBlock(match3Data.type, match3Data.key); }

// One that came not long ago is drawn again; when all of them did, they are forgotten.
int InfinityLevelEventPart::GenerateNewLevel() {
    LevelBlock& block = GetBlock();
    const int count = maxRandomLevel - minRandomLevel;
    if (minRandomLevel <= 0 || count <= 0) return block.GetLastLevel();
    auto& drawn = block.randomGeneratedLevels;
    while (true) {
        const int level = minRandomLevel + Utils::Chance().Below(count);
        if (std::ranges::find(drawn, level) == drawn.end()) return drawn.push_back(level), level;
        if (static_cast<int>(drawn.size()) >= std::min(tailSize, count)) drawn.clear();
    }
}

void InfinityLevelEventPart::UpdateStage() {
    LevelBlock& block = GetBlock();
    if (block.minLevel == 0) block.minLevel = initialMinLevel;
    if (block.maxLevel == 0) block.maxLevel = initialMaxLevel;
    ++block.currentLevel;
}

void InfinityLevelEventPart::IncreaseStage() {
    LevelBlock& block = GetBlock();
    if (!IsStageComplete()) return;
    block.minLevel = block.maxLevel;
    block.maxLevel += initialMaxLevel - initialMinLevel;
    ++block.stage;
}

// A level that was won counts, also when the game ended before the player was back in the park.
void InfinityLevelEventPart::OnInit() {
    LevelEventPart::OnInit();
    if (!Owner().IsStarted() || GetBlock().currentLevel > CompletedLevels()) return;
    GenerateNewLevel();
    GetBlock().currentLevel = CompletedLevels() + 1;
}

void InfinityLevelEventPart::StartEvent() {
    LevelEventPart::StartEvent();
    UpdateStage();
    GenerateNewLevel();
}

void InfinityLevelEventPart::UpdateEvent() {
    if (IsLevelOfTrack() && PlayedLevel::Completed.Get()) {
        GenerateNewLevel();
        UpdateStage();
    }
    LevelEventPart::UpdateEvent();
}

Products::ProductsPackWithWeight* InfinityLevelRewardPart::GetReward() {
    const auto& packs = rewardsList->ChildPacks();
    if (rewardIndexes.empty() || rewardIndexes.front() < 0 || rewardIndexes.front() >= static_cast<int>(packs.size())) {
        int index = -1;
        rewardsList->WeightedPacks().GetRandomWeightedItem(index);
        rewardIndexes = {index};
    }
    return packs[static_cast<size_t>(rewardIndexes.front())];
}
