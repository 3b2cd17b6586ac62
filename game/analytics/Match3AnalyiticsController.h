#pragma once

#include <string>
#include <vector>

#include "game/core/MonoSingleton.h"

struct LevelReward;

// What is known about the level being played.
class Match3AnalyiticsController : public MonoSingleton<Match3AnalyiticsController> {
 public:
    std::string abGroupName;
    int abGroupVariant = 0;

    void StartMatch3() {}
    void OnTutorialStarted() {}
    void OnGetCurrency(const std::vector<LevelReward>& /*rewards*/) {}
    void EndMatch3(bool /*completed*/, bool /*exit*/) {}   // a won level has gone into the player's progress before: its fails are 0 by now
};
