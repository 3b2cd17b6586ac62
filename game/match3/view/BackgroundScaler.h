#pragma once

#include "engine/scene/Component.h"

class Camera;

// Lets the meadow behind the board grow with what the camera sees.
class BackgroundScaler : public Component {
 public:
    Ref<Camera> targetCamera;
    float minSize = 5, multiplier = 0.2f;

    void EachFrameLate() override;
};
