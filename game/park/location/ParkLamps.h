#pragma once

#include <vector>

#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/Animated.h"

// What a lamp of the park sheds by night: a glow and a pool on the ground. It is switched off by day.
class LampLight : public SpriteRenderer {};

// All lamps of the park. The sky says how bright they are; they can also go out one after another, the farthest from Pim
// first, since he sits on a lamp.
class ParkLamps : public Component, public Animated {
 public:
    float brightness = 0;
    bool oneAfterAnother = false;

    void WhenAnimated() override;

 private:
    void Gather();
    void PutInOrder();

    std::vector<Ref<LampLight>> lights;   // those that are seen come first, the nearest to Pim before all
    size_t seen = 0;
    bool areOn = false, areInOrder = false;
};
