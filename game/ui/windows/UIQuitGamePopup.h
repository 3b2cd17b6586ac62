#pragma once

#include "game/ui/windows/UIPopupWindow.h"

// Does the player really want to leave?
class UIQuitGamePopup : public UIPopupWindow {
 public:
    void EndGameAction();
};
