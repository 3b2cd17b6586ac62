#pragma once

#include "engine/scene/World.h"

// The editor of levels. There is none yet.
class CreatorFieldAssistant {
 public:
    static inline WorldValue<int> currentLevel{-1};   // that is open in it
};
