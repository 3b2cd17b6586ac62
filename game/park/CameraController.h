#pragma once

#include "engine/base/Math.h"
#include "game/core/MonoSingleton.h"

// The camera over the park: where it looks, and how fast it gets there.
class CameraController : public MonoSingleton<CameraController> {
 public:
    float defaultLerpValue = 5;

    void Enable() { SetEnabled(true); }
    void Disable() { SetEnabled(false); }
    Vec2 GetPosition() const { return target; }
    void MoveCameraToPosition(float x, float y, float lerpValue) { target = {x, y}; }
    void MoveCameraByTargetPosition(Vec3 position, float lerpValue) { MoveCameraToPosition(position.x, position.y, lerpValue); }

 private:
    Vec2 target;
};
