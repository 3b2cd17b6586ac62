#pragma once

#include <optional>
#include <string>

// How windows call the level that comes, is played or has ended.
struct LevelTitle {
    static std::string Of(int number);                      // "Level 12", or "Step 3 of 9" on a track with an end
    static std::string Get();                               // of the level whose turn it is
    static std::optional<std::string> OfStep(int number);   // none on a track that has no steps
};
