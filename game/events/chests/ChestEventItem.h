#pragma once

#include "game/events/SpecialEventItem.h"
#include "game/events/levels/Match3TaskLogicEventPart.h"

namespace Chests {

class ChestPart;

// Chests that fill while the player wins levels, each with those of its track.
class ChestEventItem : public SpecialEventItem {
 public:
    ChestPart* GetActiveChestPart(Match3Type type, std::string_view key) const;
    void ShowPopup() override;
    void UpdateEvent() override;
    std::shared_ptr<EventData::SEvent> CreateNewSaveData() override;
};

class ChestMatch3TaskLogic : public Match3TaskLogicEventPart {
 public:
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override;
};

}   // namespace Chests
