#include "game/park/pinned/UILocationCloudManager.h"

#include "engine/base/Describe.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/buildings/BuildingInteract.h"
#include "game/park/location/LocationController.h"
#include "game/park/screen/ParkFocus.h"

DESCRIBE(LocationBuildingsCloudSettings::LocationItem) {
    type.Fields<&LocationBuildingsCloudSettings::LocationItem::buildingKey,
                &LocationBuildingsCloudSettings::LocationItem::state,
                &LocationBuildingsCloudSettings::LocationItem::icon,
                &LocationBuildingsCloudSettings::LocationItem::offset>();
}
DESCRIBE(LocationBuildingsCloudSettings) {
    type.Base<Asset>();
    type.Field<&LocationBuildingsCloudSettings::items>();
}
DESCRIBE(UICloud) {
    type.Base<UIMapAttachedElement>();
    type.Operation("Action", &UICloud::Action);
}
DESCRIBE(UILocationCloud) {
    type.Base<UICloud>();
    type.Field<&UILocationCloud::Icon>();
}
DESCRIBE(UILocationCloudManager) {
    type.Base<Component>();
    type.Fields<&UILocationCloudManager::cloudTemplate, &UILocationCloudManager::delay,
                &UILocationCloudManager::settings>();
}

void UILocationCloud::Init(const std::string& buildingKey, Vec3 newOffset, Building::State newState) {
    building = buildingKey;
    offset = newOffset;
    state = newState;
}

Building* UILocationCloud::FindBuilding() const { return LocationController::FindBuilding(building); }

void UILocationCloud::UpdateCloud() {
    const Building* found = FindBuilding();
    BuildingGameObject* view = found ? found->Object.Get() : nullptr;
    if (view) SetTarget(view->GetIconAttachPoint(), offset);
    object->SetActive(view && found->CurrentState() == state);
}

// What a tap on the building starts beside its work.
void UILocationCloud::Action() {
    const Building* found = FindBuilding();
    const BuildingInteract* house = found && found->Object ? found->Object->buildingInteract.Get() : nullptr;
    if (house && house->modifier && ParkFocus::HousesAnswer()) house->modifier->StartInteract();
}

void UILocationCloudManager::UpdateClouds() {
    const bool isReady = LocationController::Instance();
    if (!isInit && isReady && settings) {
        for (const auto& item : settings->items) {
            if (!item.icon) continue;
            UILocationCloud* cloud = MakeCloud();
            cloud->Icon->sprite = item.icon;
            cloud->Init(item.buildingKey, item.offset, item.state);
        }
        isInit = true;
    }
    CloudManager::UpdateClouds();
}
