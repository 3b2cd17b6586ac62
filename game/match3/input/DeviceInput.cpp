/*
 * Reads the engine's pointer once a frame and passes it to the adapter as down, move and up. The
 * mouse reader finds movement itself by comparing with the last place; the touch reader goes by
 * the phase of the first finger.
 */
#include "game/match3/input/DeviceInput.h"

#include "engine/scene/World.h"
#include "engine/ui/Input.h"

void DesktopInput::Handle() {
    Input& input = World::Current().Part<Input>();
    const Vec2 place = input.Position();
    if (input.WasPressed()) {
        _prevPointPosition = place;
        _adapter.OnPointerDown(place);
    }
    // The press has just stored its own place, so it is not followed by a move in the same frame.
    if (input.IsHeld() && Distance(place, _prevPointPosition) > 0) {
        _prevPointPosition = place;
        _adapter.OnPointerMove(place);
    }
    if (input.WasReleased()) _adapter.OnPointerUp(place);
}

TouchInput::TouchInput(IDeviceInputAdapter& adapter) : _adapter(adapter) {
    World::Current().Part<Input>().SetMultiTouch(false);
}

void TouchInput::Handle() {
    auto& touches = World::Current().Part<Input>().Touches();
    if (touches.empty()) return;
    const Input::Finger& finger = touches.front();
    switch (finger.phase) {
        case TouchPhase::Began: return _adapter.OnPointerDown(finger.position);
        case TouchPhase::Moved: return _adapter.OnPointerMove(finger.position);
        case TouchPhase::Ended: return _adapter.OnPointerUp(finger.position);
        default: return;
    }
}
