#pragma once

#include <string>

#include "engine/scene/World.h"

// What the level creator is busy with, for the levels that are played from there.
struct CreatorLevels {
    static inline WorldValue<int> currentLevel{-1};   // that is open in the creator; -1: a new one, or nobody creates
    // The folder of the project with all its levels. Without one the creator has files of its own in the package.
    static inline WorldValue<std::string> projectLevels;
};
