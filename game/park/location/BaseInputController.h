#pragma once

#include "engine/scene/Component.h"

// Where the park's camera is sent without a touch.
class BaseInputController : public Component {
 public:
    bool MovingUp = false, MovingDown = false, MovingRight = false, MovingLeft = false;
    bool ZoomIn = false, ZoomOut = false;
};

// Keys and mouse wheel.
class KeyboardInputController : public BaseInputController {
 public:
    void EachFrame() override;
};
