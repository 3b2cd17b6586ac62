#include "game/park/buildings/BuildingGameObject.h"

#include "engine/base/Describe.h"

DESCRIBE(BuildingGameObject) {
    type.Base<Component>();
    type.Field("buildingName", &BuildingGameObject::buildingName);
    type.Field("buildingSkins", &BuildingGameObject::buildingSkins);
}
