#pragma once

#include "game/match3/pieces/CollectibleChip.h"

// A bobble hat on its way down.
class SantaHat : public CollectibleChip {
 public:
    bool DoExplode(Interact::Explosion) override { return false; }   // who hits it learns that nothing came of it
    void DoCollect() override;
};
