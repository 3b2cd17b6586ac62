#pragma once

#include "engine/ui/UIText.h"
#include "game/ui/windows/UIPopupWindow.h"

// The player's number, for a moment.
class UICopyIDPopup : public UIPopupWindow {
 public:
    Ref<UIText> text;
    float timeToClose = 3;   // seconds

    void OpenWindow() override;

 private:
    Routine CloseLater();
};
