#include "game/park/pinned/UIBuildingIcon.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/location/LocationController.h"
#include "game/park/screen/ParkFocus.h"
#include "game/quests/Quest.h"

DESCRIBE(UIBuildingIconBase) {
    type.Base<UIMapAttachedElement>();
    type.Operation("OnIconClick", &UIBuildingIconBase::OnIconClick);
}
DESCRIBE(UIBuildingIconBuildingState) {
    type.Base<UIBuildingIconBase>();
    type.Fields<&UIBuildingIconBuildingState::progressBarImage, &UIBuildingIconBuildingState::minValue>();
}
DESCRIBE(UIBuildingIconWaitingForButtonState) { type.Base<UIBuildingIconBase>(); }

void UIBuildingIconBase::AttachToBuilding(Building& building) {
    _parent = building.buildingName;
    if (building.Object) SetTarget(building.Object->GetIconAttachPoint(), {});
}

Building* UIBuildingIconBase::Target() const { return LocationController::FindBuilding(_parent); }

void UIBuildingIconBase::OnIconClick() {
    Building* building = ParkFocus::HousesAnswer() ? Target() : nullptr;
    if (building) building->OnBuildingClick();
}

void UIBuildingIconBuildingState::UpdateState() {
    UpdatePosition();
    const Building* building = Target();
    const Quests::Quest* quest = building ? building->Parent : nullptr;
    if (!quest || quest->DurationTotal <= 0 || !progressBarImage) return;
    const float left = static_cast<float>(quest->GetRemainingTime()) / static_cast<float>(quest->DurationTotal);
    progressBarImage->fill.amount = std::clamp(1 - left, minValue, 1.f);
}
