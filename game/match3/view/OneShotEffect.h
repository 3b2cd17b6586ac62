#pragma once

#include "engine/scene/World.h"

class ParticleSystem;

// A rare and large effect: a copy that is gone when its particles have played one round. Frequent ones rest in a pool.
class OneShotEffect : public Component {
 public:
    Ref<ParticleSystem> particles;

    void WhenCreated() override;
};
