#pragma once

#include "game/core/BoosterType.h"
#include "game/core/MonoSingleton.h"

// Tells the platform of what the player achieves. There is nothing to tell yet.
class Achievements : public MonoSingleton<Achievements> {
 public:
    void BoosterUnlocked(BoosterType /*type*/) {}
    void LevelComleted(int /*level*/) {}
    void TrackUseBooster(BoosterType /*type*/) {}
};
