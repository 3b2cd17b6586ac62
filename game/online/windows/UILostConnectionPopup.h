#pragma once

#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UISimplePopupWindow.h"

// A word to the player when somebody could not be reached, or when he was long away.
class UILostConnectionPopup : public UISimplePopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_LOST_CONNECTION;

    void OpenPopupMissingForNDaysTooltip(Callback callback);
};
