#pragma once

#include <map>
#include <string>

#include "game/park/pinned/UIBuildingArrowIcon.h"
#include "game/park/pinned/UIBuildingIcon.h"

// What the park's main screen shows over houses: one icon at most for each, and the arrows of a long press.
class UIBuildingIconsContainer : public Component {
 public:
    Ref<UIBuildingIconBuildingState> buildingStatePrefab;                  // templates
    Ref<UIBuildingIconWaitingForButtonState> waitingForButtonStatePrefab;
    Ref<SceneObject> iconsRoot;
    Ref<UIBuildingArrowIcon> buildingArrowIcon;

    static UIBuildingIconsContainer* OfPark();                             // none while there is no park

    void AddBuildingIcon(Building& building, BuildingIconType type);       // in place of another one
    void RemoveBuildingIcon(const Building& building);
    void ShowPressArrow(CustomizeInteract* interact);
    void HidePressArrow(CustomizeInteract* interact);

 private:
    std::map<std::string, Ref<UIBuildingIconBase>> _icons;                 // by their buildings' names
};
