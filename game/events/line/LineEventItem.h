#pragma once

#include <string>
#include <vector>

#include "game/content/bundles/AssetBundleObject.h"
#include "game/economy/products/ProductsPack.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/levels/Match3TaskLogicEventPart.h"

// Each won level is a step along a trail, and chests stand on it.
namespace LineEvent {

class LineEventPart;

class LineEventItem : public SpecialEventItem {
 public:
    int CurrentLevel = 0;                            // how many steps
    int shownLevel = 0;                              // how many steps its window has shown
    int openedChest = -1;                            // on the trail, by the last won level: its window shows it

    LineEventPart* GetActivePart() const;            // for the track of the level that was loaded last
    void ShowPopup() override;
    void Init() override;
    void UpdateEvent() override;
    void EndEvent() override;
    void Load(const EventData::SEvent& record) override;
    void Save(EventData::SEvent& record) override;
};

struct SLineData {
    Match3Type type = Match3Type::Default;
    std::string key;
};

class LineEventPart : public EventPart {
 public:
    std::vector<SLineData> match3Data;               // the tracks that count
    Ref<Products::NestedProductsPackWithLevel> reward;   // a chest at the level of each
    std::vector<AssetBundleUIChestObject> uiChests;  // how they look

    bool IsActive() const;
    bool IsAvailable() const override { return LastLevel() >= Line().CurrentLevel; }   // there is something ahead
    bool IsDone() const override { return !IsAvailable(); }
    int LastLevel() const;
    void Step();                                     // a level was won; a chest that it leads to is the player's

 private:
    LineEventItem& Line() const;
};

class LineMatch3TaskLogic : public Match3TaskLogicEventPart {
 public:
    void StartLevel() override;
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override;
};

// Who has gone all the way sees somebody of the park wear what he found there, until the event ends.
class TrailPrize : public Component {
 public:
    std::string event;                               // its id
    Ref<SceneObject> prize;

    void WhenStarted() override { Show(); }
    void Show();
    static void ShowAll();
};

}   // namespace LineEvent
