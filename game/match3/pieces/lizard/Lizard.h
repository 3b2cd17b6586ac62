#pragma once

#include "game/match3/pieces/Collectible.h"

// Matches like fruit of its colour. LizardMiniLogic lets it climb.
class Lizard : public Collectible {
 public:
    void DestroyChipFunction(bool notify);
    void WhenCreated() override;

 private:
    void FlyAway() const;   // nobody wants it
};
