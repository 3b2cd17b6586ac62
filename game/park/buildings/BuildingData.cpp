#include "game/park/buildings/BuildingData.h"

#include "engine/base/Describe.h"

DESCRIBE(BuildingData::SBuilding) {
    type.Field("Name", &BuildingData::SBuilding::Name);
    type.Field("CurrentSkin", &BuildingData::SBuilding::CurrentSkin);
    type.Field("State", &BuildingData::SBuilding::State);
    type.Field("Skins", &BuildingData::SBuilding::Skins);
}
DESCRIBE(BuildingData) { type.Field("buildings", &BuildingData::buildings); }
