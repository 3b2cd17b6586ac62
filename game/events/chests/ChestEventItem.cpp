#include "game/events/chests/ChestEventItem.h"

#include "engine/base/Describe.h"
#include "game/core/PlayedLevel.h"
#include "game/events/EventRecords.h"
#include "game/events/chests/ChestPart.h"

using namespace Chests;

DESCRIBE(ChestEventItem) { type.Base<SpecialEventItem>(); }
DESCRIBE(ChestMatch3TaskLogic) { type.Base<Match3TaskLogicEventPart>(); }

ChestPart* ChestEventItem::GetActiveChestPart(Match3Type type, std::string_view key) const {
    return GetPart<ChestPart>([&](const ChestPart& part) { return part.match3Data.type == type && part.match3Data.key == key; });
}

void ChestEventItem::ShowPopup() {
    if (!popupName.empty()) SpecialEventItem::ShowPopup();
}

void ChestEventItem::UpdateEvent() {
    SpecialEventItem::UpdateEvent();
    for (ChestPart* part : GetParts<ChestPart>())
        if (part->CanGetReward()) part->PlayCutscene();
}

std::shared_ptr<EventData::SEvent> ChestEventItem::CreateNewSaveData() { return std::make_shared<SChestEvent>(); }

// The chest is full in the frame in which the level counts as won, which follows at once.
void ChestMatch3TaskLogic::SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) {
    Match3TaskLogicEventPart::SendRewardsBeforeConvert(rewards);
    ChestPart* chest = static_cast<ChestEventItem&>(Owner()).GetActiveChestPart(PlayedLevel::Match3Type, PlayedLevel::LevelKey.Get());
    if (chest) chest->SetChestState(chest->CurrentLevel() + 1);
}
