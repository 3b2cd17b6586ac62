#pragma once

#include "engine/scene/World.h"

// Two quick taps on a price buy once. Whoever wants it again taps again.
class FirstTap {
 public:
    bool Now() {
        if (GameTime() < again) return false;
        again = GameTime() + 0.6;
        return true;
    }

 private:
    double again = 0;
};
