#pragma once

#include <functional>

// Adverts that the player watches for a reward. There is nobody yet who shows any; a demonstration pays without one.
class AdsController {
 public:
    using onReward = std::function<void(int)>;

    static bool IsRewardVideoLoaded();
    static void ShowRewardVideo(onReward reward);
};
