/*
 * Shows and hides the board by moving the target that carries it; without a target nothing
 * happens. HideFieldRoutine moves it in one step and has no wait of its own.
 */
#include "game/match3/screens/FieldCamera.h"

#include "engine/base/Describe.h"

DESCRIBE(FieldCamera) {
    type.Base<Component>();
    type.Field("target", &FieldCamera::target);
}

void FieldCamera::Move(Vec3 position) {
    if (target) target->SetPosition(position);
}
Routine FieldCamera::HideFieldRoutine() {
    HideField();
    co_return;
}
