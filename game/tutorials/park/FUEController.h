#pragma once

#include <string>

#include "game/core/BoosterType.h"

// Shows the park's tutorials when their time has come. The names that wait are in the player's progress; there are no
// tutorials to show yet.
class FUEController {
 public:
    void ScheduleFUE(const std::string& name);
    bool IsFUEScheduled(const std::string& name) const;
    void ClearScheduledFUE(const std::string& name);
    static std::string GetUnlockBoosterFUEKey(BoosterType type);   // "unlock_booster_hammer"
    void TryScheduleNewFUE() {}
    void TryShowScheduledFUE() {}
};
