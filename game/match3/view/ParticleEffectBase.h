#pragma once

#include "engine/graphics/ParticleSystem.h"

// Sparks that are shown once. They take themselves away. Spare: no effect has it yet.
class ParticleEffectBase : public Component {
 public:
    Ref<ParticleSystem> ps;
    bool killAfterLifetime = true;

    void WhenStarted() override;
};
