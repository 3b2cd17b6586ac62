#include "game/park/pinned/UIBuildingIconsContainer.h"

#include "engine/base/Describe.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBuildingIconsContainer) {
    type.Base<Component>();
    type.Field("buildingArrowIcon", &UIBuildingIconsContainer::buildingArrowIcon);
}

UIBuildingIconsContainer* UIBuildingIconsContainer::OfPark() {
    auto* park = UIMainController::HasInstance() ? FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI) : nullptr;
    return park ? park->iconsContainer.Get() : nullptr;
}

void UIBuildingIconsContainer::ShowPressArrow(CustomizeInteract* interact) {
    if (buildingArrowIcon) buildingArrowIcon->AttachToBuildingInteract(interact);
}
void UIBuildingIconsContainer::HidePressArrow(CustomizeInteract*) {
    if (buildingArrowIcon) buildingArrowIcon->DetachIcon();
}
