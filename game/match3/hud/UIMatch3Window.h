#pragma once

#include "game/ui/windows/UIBaseWindow.h"

// The main screen while a level is played. The back key leads out of the level, as the pause menu does.
class UIMatch3Window : public UIBaseWindow {
 public:
    static bool IsCovered();   // by another window or a film: the player does not see the board
    void TryCloseWindowByEscapeButton() override;
};
