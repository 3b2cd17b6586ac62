#pragma once

#include "game/ui/windows/UIPopupWindow.h"

class Building;

// The player chooses how a building looks: for nothing the first time. No building has a choice yet.
class UICustomizeBuildingWindow : public UIBaseWindow {
 public:
    using Callback = std::function<void(PopupCallbackParameters)>;
    void OpenCustomizeBuildingWindow(Building* /*building*/, Callback /*callback*/, bool /*freeCustomization*/) { OpenWindow(); }
};

// Yes or no to a look from the park's shop that the building already wears.
class UICustomizeBuildingShopWindow : public UIBaseWindow {
 public:
    std::function<void(PopupCallbackType)> m_Callback;
};
