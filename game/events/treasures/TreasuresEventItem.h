#pragma once

#include <vector>

#include "game/economy/products/ProductsPack.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/levels/Match3TaskLogicEventPart.h"

// Who wins level after level begins the next one with more and more power-ups. Who gives up a level begins anew.
namespace Treasures {

class TreasuresEventPart;

class TreasuresEventItem : public SpecialEventItem {
 public:
    int CurrentLevel = 0;                                // wins in a row

    TreasuresEventPart* GetActivePart() const;
    void ShowPopup() override;
    void Load(const EventData::SEvent& record) override;
    void Save(EventData::SEvent& record) override;
};

struct STreasureMatch3Data {
    Match3Type type = Match3Type::Default;
    std::string key;
};

class TreasuresEventPart : public EventPart {
 public:
    std::vector<STreasureMatch3Data> match3Data;         // the tracks that count
    Ref<Products::NestedProductsPackWithLevel> reward;   // from so many wins on

    bool IsActive() const;                               // the level is one of them
    bool HasTrack(std::string_view key) const;
    Products::ProductsPackWithLevel* GetReward() const;  // none before the first
};

class TreasuresMatch3TaskLogic : public Match3TaskLogicEventPart {
 public:
    static constexpr const char* POPUP_TREASURES_QUIT = "TreasuresQuitPopup";

    void SetExtraBoosters() override;
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override;
    void TryExitFromLevel(std::function<void()> doTryAgain, std::function<void()> doExit) override;

 private:
    TreasuresEventItem& Treasure() const;
};

}   // namespace Treasures
