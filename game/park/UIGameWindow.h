#pragma once

#include "game/ui/UIBaseWindow.h"

// The buttons over the park. There are none yet.
class UIGameWindow : public UIBaseWindow {
 public:
    void UpdateMatch3Button() {}
    void ShowHUD() {}
    void OnShareButtonClick() {}
};
