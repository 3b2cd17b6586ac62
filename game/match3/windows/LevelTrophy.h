#pragma once

#include <string>

#include "engine/graphics/Sprite.h"

// What a level is played for that pays no star. It stands on the window before, and shines over the won one.
struct LevelTrophy {
    Ref<Sprite> picture;   // may be none
    std::string number;    // stands on it; may be empty

    static LevelTrophy OfThisLevel();
};
