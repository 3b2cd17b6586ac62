#pragma once

#include "game/park/pinned/UIBuildingArrowIcon.h"

// What the park's main screen shows over houses.
class UIBuildingIconsContainer : public Component {
 public:
    Ref<UIBuildingArrowIcon> buildingArrowIcon;

    static UIBuildingIconsContainer* OfPark();   // none while there is no park

    void ShowPressArrow(CustomizeInteract* interact);
    void HidePressArrow(CustomizeInteract* interact);
};
