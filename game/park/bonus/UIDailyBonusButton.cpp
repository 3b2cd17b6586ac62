#include "game/park/bonus/UIDailyBonusButton.h"

#include "engine/base/Describe.h"
#include "game/park/bonus/DailyBonusController.h"

DESCRIBE(UIDailyBonusButton) {
    type.Base<Component>();
    type.Fields<&UIDailyBonusButton::look, &UIDailyBonusButton::badge>();
}

void UIDailyBonusButton::WhenCreated() { DailyBonusController::OnChanged->Add(this, &UIDailyBonusButton::Refresh); }

void UIDailyBonusButton::Refresh() {
    const DailyBonusController* bonus = DailyBonusController::Known();
    look->SetActive(bonus && bonus->day > 0);
    badge->SetActive(bonus && bonus->Received == false);
}
