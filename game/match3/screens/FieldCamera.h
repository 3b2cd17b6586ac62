#pragma once

#include "engine/graphics/Camera.h"
#include "game/core/MonoSingleton.h"

// Looks at the board, and slides it in and out of view.
class FieldCamera : public MonoSingleton<FieldCamera> {
 public:
    Ref<SceneObject> target;   // carries the board

    void InitField() { Move({0, -10, 0}); }
    void ShowField() { Move({}); }
    void HideField() { Move({0, -10, 0}); }
    Routine HideFieldRoutine();

 private:
    void Move(Vec3 position);
};
