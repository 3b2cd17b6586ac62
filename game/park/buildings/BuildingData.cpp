#include "game/park/buildings/BuildingData.h"

#include "engine/base/Describe.h"
#include "game/park/location/LocationController.h"

DESCRIBE(BuildingData::SBuilding) {
    type.Fields<&BuildingData::SBuilding::Name, &BuildingData::SBuilding::CurrentSkin, &BuildingData::SBuilding::State,
                &BuildingData::SBuilding::Skins>();
}
DESCRIBE(BuildingData) { type.Field<&BuildingData::buildings>(); }

// One that is under work again keeps the looks that were bought for it, though its state follows from the quests. What
// another version of the game knew of buildings that this one lacks stays as it was.
void BuildingData::Update() {
    LocationController* locations = LocationController::Instance();
    if (!locations || locations->GetBuildings().empty()) return;
    std::erase_if(buildings, [&](const SBuilding& record) { return locations->GetBuildingByName(record.Name); });
    for (auto& building : locations->GetBuildings()) {
        SBuilding record{building->buildingName};
        for (const BuildingSkinOption& skin : building->SkinOptions)
            if (skin.Purchased) record.Skins.push_back(skin.Name);
        if (building->IsCustomizable()) {
            record.State = building->CurrentState();
            record.CurrentSkin = building->CurrentSkin();
        } else if (record.Skins.empty()) {
            continue;
        }
        buildings.push_back(std::move(record));
    }
}

void BuildingData::Apply() {
    LocationController* locations = LocationController::Instance();
    if (!locations) return;
    for (const SBuilding& record : buildings) {
        Building* building = locations->GetBuildingByName(record.Name);
        if (!building) continue;
        for (const std::string& name : record.Skins) {
            BuildingSkinOption* skin = building->FindSkinOption(name);
            if (!skin) continue;
            skin->status = Shop::Status::unlocked;
            skin->Purchased = true;
        }
        if (record.State != Building::State::Customizeable) continue;
        building->SetInitialState(record.State);
        building->SetInitialSkin(record.CurrentSkin);
    }
}
