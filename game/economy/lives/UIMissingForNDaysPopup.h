#pragma once

#include "game/ui/windows/UIBaseWindow.h"

// The gift for a player who was away for some days.
class UIMissingForNDaysPopup : public UIBaseWindow {
 public:
    int rewardDay = 0;
    double absenceTotalDays = 0;
};
