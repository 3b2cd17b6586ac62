#pragma once

#include "game/content/bundles/AssetBundleObject.h"
#include "game/economy/products/ProductsPack.h"
#include "game/events/ChestMatch3Data.h"
#include "game/events/EventPart.h"

namespace Cutscene {
class QuestObject;
}

namespace Chests {

// A chest for every so many won levels of a track. What is in it is drawn once, and stays the same until it is opened.
class ChestPart : public EventPart {
 public:
    bool autoChestRewardMode = false;               // back in the park it opens by itself
    ChestMatch3Data match3Data;                     // the track, and how many levels
    Ref<Cutscene::QuestObject> cutsceneObject;      // when it is full; may be none
    AssetBundleUIChestObject chest;                 // how it looks
    Ref<Products::ABProductsPack> m_Pack;           // one of each of its packs ...
    Ref<Products::ABProductsPack> m_OverridePacks;  // ... except after these levels

    virtual bool IsChestAvailable() const { return true; }
    bool CanGetReward() const { return m_LockChest; }
    bool CanFill() const;                           // its track has levels that are not won yet
    int CurrentLevel() const;                       // won ones
    int CurrentProgress() const;
    void SetChestState(int wonLevels);              // after a won level of its track
    std::vector<std::shared_ptr<Products::Product>> GetReward();
    std::vector<std::shared_ptr<Products::Product>> UseReward();   // gives it, and tells what it was
    void PlayCutscene();
    void EndEvent() override;                       // gives what is in a full one that nobody opened

    void Save(EventData::SEvent& record) override;
    void Load(const EventData::SEvent& record) override;

 private:
    void OnCompleteCutscene();

    std::vector<int> m_RewardIndexes;               // what was drawn
    bool m_LockChest = false;                       // it is full
    bool CutsceneViewed = false;
};

// Appears once its track has been begun.
class ChestAdditionalPart : public ChestPart {
 public:
    bool IsChestAvailable() const override { return CurrentLevel() > 0; }
};

}   // namespace Chests
