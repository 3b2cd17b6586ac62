#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

// Something that flies from the board to where it is collected.
class FlyAnimation : public Component {
 public:
    virtual float FlyTo(Vec3 target, float scale, float timeScale) = 0;   // returns the seconds until it is there
};
