#pragma once

#include "game/match3/pieces/CollectibleChip.h"

class ParticleSystem;

// Is gathered at the bottom of the board. Blows on its way freeze it, and then it waits for somebody to break the ice.
class IceMushroom : public CollectibleChip {
 public:
    Ref<ParticleSystem> _processParticles;   // it freezes, or is gathered

    void Freeze();
    void UnFreeze() { _selfFreeze = false; }

    void DoCollect() override;
    bool DoExplode(Interact::Explosion type) override;
    bool DoMatchNear(int) override { return Freeze(), true; }
    void DoFocused() override;   // the last of its ice is gone

 private:
    Routine FreezeRoutine();
    bool _selfFreeze = false;
};
