#pragma once

#include "game/ui/windows/UIPopupWindow.h"

// Points at the button that leads on, while the player is new. It has nothing to point at yet.
class UIArrowTooltipPopup : public UIPopupWindow {
 public:
    void CheckState() {}
};
