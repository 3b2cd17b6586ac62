#include "game/park/buildings/BuildingGameObject.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/park/location/CameraController.h"

DESCRIBE(BuildingGameObject) {
    type.Base<Component>();
    type.Field("buildingName", &BuildingGameObject::buildingName);
    type.Field("buildingSkins", &BuildingGameObject::buildingSkins);
    type.Field("buildingCraftStages", &BuildingGameObject::buildingCraftStages);
    type.Field("iconAttachPoint", &BuildingGameObject::iconAttachPoint);
}

static void ShowOnly(const std::vector<Ref<SceneObject>>& objects, const std::string& name) {
    for (auto& each : objects)
        if (each) each->SetActive(each->name == name);
}

void BuildingGameObject::ForceUpdateSkin(const std::string& skinName, BuildingTransitionType) { ShowOnly(buildingSkins, skinName); }
void BuildingGameObject::UpdateSkin(const std::string& skinName, BuildingTransitionType) { ShowOnly(buildingSkins, skinName); }
void BuildingGameObject::UpdateCraft(const std::string& craftStageName) { ShowOnly(buildingCraftStages, craftStageName); }

void BuildingGameObject::AimCamera() {
    if (!iconAttachPoint) return Log::Error("IconAttachPoint is null in building object: {}", buildingName);
    CameraController* camera = CameraController::Instance();
    if (camera) camera->MoveCameraByTargetPosition(iconAttachPoint->Position(), camera->defaultLerpValue);
}
