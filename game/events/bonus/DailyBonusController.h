#pragma once

#include "game/core/MonoSingleton.h"

// The gift of the day. There are none yet.
class DailyBonusController : public MonoSingleton<DailyBonusController> {
 public:
    struct DailyBonusSettings {
        bool newDailyBonus = true;
        bool oldDailyBonus = false;   // instead of it, a gift for coming back after some days
    };
    DailyBonusSettings Settings;

    bool RefreshBonusSystem() { return false; }
    void ShowPopup() {}
};
