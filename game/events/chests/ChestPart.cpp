#include "game/events/chests/ChestPart.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/core/GameSettings.h"
#include "game/core/StoryScenes.h"
#include "game/events/EventRecords.h"
#include "game/events/SpecialEventItem.h"
#include "game/player/Player.h"
#include "game/save/StorageController.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/cutscenes/QuestObject.h"
#include "game/ui/windows/ParkNews.h"

using namespace Chests;

DESCRIBE(ChestPart) {
    type.Base<EventPart>();
    type.Fields<&ChestPart::autoChestRewardMode, &ChestPart::match3Data, &ChestPart::cutsceneObject, &ChestPart::chest,
                &ChestPart::m_Pack, &ChestPart::m_OverridePacks>();
}
DESCRIBE(ChestAdditionalPart) { type.Base<ChestPart>(); }

// --- how full it is

int ChestPart::CurrentLevel() const { return Player::Instance()->GetMatch3Level(match3Data.key, match3Data.type) - 1; }
int ChestPart::CurrentProgress() const { return m_LockChest ? match3Data.step : CurrentLevel() % std::max(1, match3Data.step); }

bool ChestPart::CanFill() const {
    const int last = Player::Instance()->GameSettings().GetMaxMatch3Level(match3Data.type, match3Data.key);
    return last == 0 || CurrentLevel() + 1 < last;
}

void ChestPart::SetChestState(int wonLevels) {
    if (wonLevels % std::max(1, match3Data.step) == 0) m_LockChest = true;
}

// --- what is in it

std::vector<std::shared_ptr<Products::Product>> ChestPart::GetReward() {
    const int level = CurrentLevel(), step = std::max(1, match3Data.step);
    const int neededLevel = m_LockChest && level % step == 0 ? level : step * (level / step + 1);
    auto* chosen = m_OverridePacks ? m_OverridePacks->GetProductsPack<Products::NestedProductsPackWithLevel>() : nullptr;
    if (chosen) {
        const auto fixed = std::ranges::find_if(chosen->ChildPacks(), [&](auto& pack) { return pack->Level() == neededLevel; });
        if (fixed != chosen->ChildPacks().end()) return (*fixed)->Products();
    }
    auto* drawn = m_Pack ? m_Pack->GetProductsPack<Products::NestedWeightedProductsPack>() : nullptr;
    return drawn ? drawn->GetWeightedProducts(m_RewardIndexes) : std::vector<std::shared_ptr<Products::Product>>();
}

std::vector<std::shared_ptr<Products::Product>> ChestPart::UseReward() {
    auto products = GetReward();
    m_LockChest = CutsceneViewed = false;
    m_RewardIndexes.clear();
    for (auto& product : products) {
        product->Use();
        product->Track(Products::kGranted);
    }
    StorageController::Instance()->SaveAll(false);
    return products;
}

void ChestPart::EndEvent() {
    if (!m_LockChest) return;
    UseReward();
    Owner().TellWhatItGave();
}

// --- back in the park

void ChestPart::PlayCutscene() {
    if (CutsceneViewed || !Owner().IsStarted()) return;
    if (!cutsceneObject) {
        auto open = [this] {
            if (m_LockChest) Owner().ShowPopup();   // he may have opened it himself, or it came with the event's end
        };
        if (autoChestRewardMode) ParkNews::Add({this, ParkNews::Kind::Chest, 1, open});
        return;
    }
    CutsceneViewed = true;
    ActionManager& scenes = *ActionManager::CreateInstance(true);
    scenes.ReadFromAsset(cutsceneObject, nullptr, false);
    StoryScenes::OnQueueFinished->Add(this, &ChestPart::OnCompleteCutscene);
    scenes.DoStart();
}

void ChestPart::OnCompleteCutscene() {
    StoryScenes::OnQueueFinished->Remove(this, &ChestPart::OnCompleteCutscene);
    if (autoChestRewardMode) Owner().ShowPopup();
}

// --- its record

static bool IsOfTrack(const ChestMatch3Data& saved, const ChestMatch3Data& own) { return saved.type == own.type && saved.key == own.key; }

void ChestPart::Save(EventData::SEvent& record) {
    auto* chests = dynamic_cast<SChestEvent*>(&record);
    if (!chests) return;
    auto& all = chests->match3Levels;
    auto mine = std::ranges::find_if(all, [&](auto& saved) { return IsOfTrack(saved, match3Data); });
    if (mine == all.end()) mine = all.insert(all.end(), {match3Data.type, match3Data.key, {}, match3Data.step});
    mine->cutsceneViewed = CutsceneViewed;
    mine->lockChest = m_LockChest;
    mine->rewardIndexex = m_RewardIndexes;
}

void ChestPart::Load(const EventData::SEvent& record) {
    CutsceneViewed = false;
    auto* chests = dynamic_cast<const SChestEvent*>(&record);
    if (!chests) return;
    const auto mine = std::ranges::find_if(chests->match3Levels, [&](auto& saved) { return IsOfTrack(saved, match3Data); });
    if (mine == chests->match3Levels.end()) return;
    CutsceneViewed = mine->cutsceneViewed;
    m_LockChest = mine->lockChest;
    m_RewardIndexes = mine->rewardIndexex;
}
