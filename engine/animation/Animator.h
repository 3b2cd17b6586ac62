#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

// Base of what moves in the frame's animation pass. It takes part only while it has something to do.
class Animator : public Component {
 public:
    virtual void Advance(float seconds) = 0;   // by hand, too, also while it is disabled

    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    void WakeUp();      // takes part from now on; time passes from the next frame on
    void FallAsleep();

 private:
    friend class AnimationPass;
    void EachAnimation();

    bool awake = false, wanted = false;
    int64_t sinceFrame = -1;
};
