#pragma once

#include "engine/scene/Component.h"

// Walks a character along the paths of the park. Nobody walks yet.
class MovementController : public Component {
 public:
    void ResetMovement() {}
    void Stop() {}
    void ForceStop() {}
    void SetIgnoreWaypoints(bool ignore) {}
};
