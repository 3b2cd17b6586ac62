#include "game/park/location/BaseInputController.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"

DESCRIBE(BaseInputController) { type.Base<Component>(); }
DESCRIBE(KeyboardInputController) { type.Base<BaseInputController>(); }

// In every frame, since a notch of the wheel lasts no longer.
void KeyboardInputController::EachFrame() {
    const Input& input = World::Current().Part<Input>();
    MovingUp = input.IsHeld("Up");
    MovingDown = input.IsHeld("Down");
    MovingRight = input.IsHeld("Right");
    MovingLeft = input.IsHeld("Left");
    ZoomIn = input.Wheel() > 0;
    ZoomOut = input.Wheel() < 0;
}
