#pragma once

#include "engine/base/Routine.h"
#include "game/match3/pieces/SpriteAbility.h"

class ParticleSystem;

// Frost in an acorn. The first hit lets it out: the four cells around freeze over, the acorn stays.
class IceChestnutAbility : public SpriteAbility {
 public:
    Ref<ParticleSystem> _processParticles;   // it is about to burst

    void OnFocused() override;   // the acorn gives way to no power-up
    void OnUnfocused() override;
    bool StopsLightning() const override { return true; }

    bool OnExplode(Interact::Explosion) override { return Freeze(), true; }
    bool OnMatchNear(int) override { return Freeze(), true; }
    bool OnSwap(IHandlerVisitor&, Side) override { return false; }   // it goes where the acorn goes

    void WhenCreated() override;

 private:
    void Freeze();
    Routine FreezeRoutine();

    bool _freezeDone = false;
};
