#pragma once

#include "engine/animation/Easing.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/match3/view/FlyAnimation.h"

// Explodes where it lands, and takes itself away.
class RocketFlyAnimation : public FlyAnimation {
 public:
    float FlySpeed = 10;                      // units of the world a second
    Easing FlyCurveX, FlyCurveY, FlyCurveZ;
    Ref<ParticleSystem> ExplosionParticle;

    float FlyTo(Vec3 target, float scale, float timeScale) override;
    void Explode();
};
