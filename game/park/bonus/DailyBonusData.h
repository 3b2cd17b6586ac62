#pragma once

#include <vector>

#include "game/core/BaseData.h"

// How far the player is in the circle of daily gifts.
struct DailyBonusData : BaseData {
    int day = 0;              // whose gift comes next; 0 before the first
    int lastTime = 0;         // midnight of the last claim's local date
    int laterTime = 0;        // of one that is still to come, by the clock
    std::vector<int> index;   // which gift each claimed day gave

    void Update() override;
    void Apply() override;
};
