#pragma once

#include <string>

#include "game/core/MonoSingleton.h"

// What is known about the level being played.
class Match3AnalyiticsController : public MonoSingleton<Match3AnalyiticsController> {
 public:
    std::string abGroupName;
    int abGroupVariant = 0;

    void EndMatch3(bool /*completed*/, bool /*exit*/) {}
};
