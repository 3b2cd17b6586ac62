#pragma once

#include <string>

#include "engine/graphics/Sprite.h"

// What shines over a won level that pays no star: what it was played for.
struct LevelTrophy {
    Ref<Sprite> picture;   // may be none
    std::string number;    // stands on it; may be empty

    static LevelTrophy OfThisLevel();
};
