#pragma once

#include "engine/scene/Animated.h"
#include "engine/scene/Component.h"

// How loud the park's music is. The sky moves it: by night it plays softly.
class ParkMusic : public Component, public Animated {
 public:
    float volume = 1;

    void WhenAnimated() override;
};
