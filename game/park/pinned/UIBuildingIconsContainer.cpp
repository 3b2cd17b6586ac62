#include "game/park/pinned/UIBuildingIconsContainer.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/park/buildings/Building.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBuildingIconsContainer) {
    type.Base<Component>();
    type.Fields<&UIBuildingIconsContainer::buildingStatePrefab, &UIBuildingIconsContainer::waitingForButtonStatePrefab,
                &UIBuildingIconsContainer::iconsRoot, &UIBuildingIconsContainer::buildingArrowIcon>();
}

UIBuildingIconsContainer* UIBuildingIconsContainer::OfPark() {
    auto* park = UIMainController::HasInstance() ? FindWindow<UIGameWindow>() : nullptr;
    return park ? park->iconsContainer.Get() : nullptr;
}

void UIBuildingIconsContainer::AddBuildingIcon(Building& building, BuildingIconType type) {
    Ref<UIBuildingIconBase>& icon = _icons[building.buildingName];
    if (icon && icon->GetIconType() == type) return icon->AttachToBuilding(building);
    if (icon) Destroy(icon->object);
    const UIBuildingIconBase* prefab = waitingForButtonStatePrefab.Get();
    if (type == BuildingIconType::BuildingState) prefab = buildingStatePrefab.Get();
    if (!prefab) return;
    icon = Clone(prefab, iconsRoot.Get());
    icon->parentRectTransform = &UIRect::Of(*object);
    icon->AttachToBuilding(building);
    icon->object->SetActive(true);
}

void UIBuildingIconsContainer::RemoveBuildingIcon(const Building& building) {
    auto found = _icons.find(building.buildingName);
    if (found == _icons.end()) return;
    if (found->second) Destroy(found->second->object);
    _icons.erase(found);
}

void UIBuildingIconsContainer::ShowPressArrow(CustomizeInteract* interact) {
    if (buildingArrowIcon) buildingArrowIcon->AttachToBuildingInteract(interact);
}
void UIBuildingIconsContainer::HidePressArrow(CustomizeInteract*) {
    if (buildingArrowIcon) buildingArrowIcon->DetachIcon();
}
