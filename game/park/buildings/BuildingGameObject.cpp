#include "game/park/buildings/BuildingGameObject.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/GeneralSettings.h"
#include "game/park/buildings/Building.h"
#include "game/park/buildings/BuildingInteract.h"
#include "game/park/buildings/BuildingSkinGameObject.h"
#include "game/park/buildings/BuildingTransitions.h"
#include "game/park/location/CameraController.h"
#include "game/park/pinned/UIBuildingIconsContainer.h"

DESCRIBE(BuildingTransitionType) {
    type.Value("None", BuildingTransitionType::None);
    type.Value("Progress", BuildingTransitionType::Progress);
    type.Value("FreeCustomization", BuildingTransitionType::FreeCustomization);
    type.Value("MakeCustomizable", BuildingTransitionType::MakeCustomizable);
    type.Value("FromCustomize", BuildingTransitionType::FromCustomize);
    type.Value("InCustomize", BuildingTransitionType::InCustomize);
}
DESCRIBE(BuildingGameObject) {
    type.Base<Component>();
    type.Fields<&BuildingGameObject::buildingName, &BuildingGameObject::buildingSkins,
                &BuildingGameObject::buildingCraftStages, &BuildingGameObject::goTransitions,
                &BuildingGameObject::iconAttachPoint, &BuildingGameObject::buildingInteract>();
    type.Operation("OnBuildingPress", &BuildingGameObject::OnBuildingPress);
    type.Operation("OnBuildingClick", &BuildingGameObject::OnBuildingClick);
}

static void ShowOnly(const std::vector<Ref<SceneObject>>& objects, const std::string& name) {
    for (auto& each : objects)
        if (each) each->SetActive(each->name == name);
}

void BuildingGameObject::ForceUpdateSkin(const std::string& skinName, BuildingTransitionType) {
    ShowOnly(buildingSkins, skinName);
    UpdateIcon();
}
void BuildingGameObject::UpdateSkin(const std::string& skinName, BuildingTransitionType transitionType) {
    ShowOnly(buildingSkins, skinName);
    for (auto& skin : buildingSkins)
        if (skin && skin->name == skinName) ShowState(*skin);
    AnimateBuildingTransition(transitionType, skinName);
    UpdateIcon();
}
void BuildingGameObject::UpdateCraft(const std::string& craftStageName) { ShowOnly(buildingCraftStages, craftStageName); }

void BuildingGameObject::AimCamera() {
    if (!iconAttachPoint) return Log::Error("IconAttachPoint is null in building object: {}", buildingName);
    CameraController* camera = CameraController::Instance();
    if (camera) camera->MoveCameraByTargetPosition(iconAttachPoint->Position(), camera->defaultLerpValue);
}

void BuildingGameObject::OnBuildingPress() {
    if (Parent) Parent->StartBuildingCustomize();
}
void BuildingGameObject::OnBuildingClick() {
    if (Parent) Parent->OnBuildingClick();
}

void BuildingGameObject::UpdateIcon() {
    auto* icons = Parent && iconAttachPoint ? UIBuildingIconsContainer::OfPark() : nullptr;
    if (!icons) return;
    if (Parent->CurrentState() == Building::State::Building) icons->AddBuildingIcon(*Parent, BuildingIconType::BuildingState);
    else if (Parent->CurrentState() == Building::State::WaitingForButton) icons->AddBuildingIcon(*Parent, BuildingIconType::WaitingForButton);
    else icons->RemoveBuildingIcon(*Parent);
}

void BuildingGameObject::ShowState(SceneObject& skin) const {
    auto* parts = skin.Get<BuildingSkinGameObject>();
    if (parts && Parent) parts->UpdateByState(Parent->CurrentState());
}

void BuildingGameObject::AnimateBuildingTransition(BuildingTransitionType transition, const std::string& newSkin) {
    if (transition == BuildingTransitionType::None || !Parent) return;
    const Building::State state = Parent->CurrentState();
    DebugLog("ANIMATE BUILDING TRANSITION {} {} {} {}", buildingName, static_cast<int>(state), newSkin, static_cast<int>(transition));
    for (auto& holder : goTransitions) {
        if (!holder) continue;
        for (auto* animation : holder->GetAll<BuildingTransitionAnimation>())
            if (animation->ShouldPlay(transition, state, newSkin)) animation->PlayAnimation();
    }
}
