#include "game/park/bonus/DailyBonusBoardBuilding.h"

#include "engine/base/Describe.h"
#include "game/core/GameRun.h"
#include "game/park/bonus/DailyBonusController.h"
#include "game/park/buildings/Building.h"
#include "game/park/location/LocationController.h"

DESCRIBE(DailyBonusBoardBuilding) {
    type.Base<Component>();
    type.Field<&DailyBonusBoardBuilding::stickers>();
}
DESCRIBE(DailyBonusBoardBuilding::Sticker) {
    type.Fields<&DailyBonusBoardBuilding::Sticker::state0, &DailyBonusBoardBuilding::Sticker::state1>();
}

void DailyBonusBoardBuilding::WhenStarted() {
    GameRun::OnGameReady(this, [this] {
        DailyBonusController::OnChanged->Add(this, &DailyBonusBoardBuilding::Refresh);
        GameRun::Instance()->OnSoftReset.Add(this, &DailyBonusBoardBuilding::Refresh);
        Refresh();
    });
}

void DailyBonusBoardBuilding::Refresh() {
    const size_t claimed = DailyBonusController::Instance()->index.size();
    Building* board = LocationController::Instance()->GetBuildingByName("Board");
    const bool stands = board && board->IsBuilt();
    for (size_t i = 0; i < stickers.size(); ++i) {
        if (stickers[i].state0) stickers[i].state0->SetActive(stands && i >= claimed);
        if (stickers[i].state1) stickers[i].state1->SetActive(stands && i < claimed);
    }
}
