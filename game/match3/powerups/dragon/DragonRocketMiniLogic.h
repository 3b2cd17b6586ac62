#pragma once

#include <vector>

#include "game/match3/goals/LevelMiniLogic.h"
#include "game/match3/powerups/dragon/DragonTargetFinder.h"

// Tells dragon rockets where to fly: to the first open goal that they can help, or to any fruit when nothing is open.
class DragonRocketMiniLogic : public LevelMiniLogic {
 public:
    DragonTargetFinder::Aims TargetBanlist;   // cells at which one flies now

    Slot* GetTarget() const;   // none: no goal that it can help, or no fruit
    std::vector<int> GetTargetIdlist() const;

    bool IsComplete() const override { return true; }
    void ResetAll() override;

 private:
    Slot* GetTarget(int targetID) const;
};
