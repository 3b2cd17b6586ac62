#pragma once

#include <string>

class StoryStage;

struct Verdict {
    bool holds = false;
    std::string why;   // what was expected and what is, when it does not hold
};

// "text of Title is Settings", "coins are above 50", "the log contains saved", "Shop is hidden".
Verdict Judge(StoryStage& stage, const std::string& condition);
