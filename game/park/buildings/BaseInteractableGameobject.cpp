#include "game/park/buildings/BaseInteractableGameobject.h"

#include <utility>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"

DESCRIBE(BaseInteractableGameobject) {
    type.Base<Component>();
    type.Fields<&BaseInteractableGameobject::maxClickDuration, &BaseInteractableGameobject::maxPressDuration,
                &BaseInteractableGameobject::handlePressEvent>();
}
DESCRIBE(InteractableObject3D) { type.Base<BaseInteractableGameobject>(); }

static bool IsMultiTouch() { return World::Current().Part<Input>().Touches().size() > 1; }

void BaseInteractableGameobject::OnPointerDown(PointerEvent& pointer) {
    if (IsMultiTouch()) return;
    _lastPointerDownTime = GameTime();
    if (!handlePressEvent) return;
    pressRoutine.Stop();
    _pressPointerData = &pointer;
    _pressStartTime = GameTime();
    isPressed = true;
    pressRoutine = Run(ReportPress());
}

Routine BaseInteractableGameobject::ReportPress() {
    while (GameTime() < _pressStartTime + maxPressDuration) {
        co_await NextFrame();
        OnPointerPress(*_pressPointerData);
    }
    OnPointerPress(*_pressPointerData);
    isPressed = false;
    OnBreakPress(*_pressPointerData);
}

void BaseInteractableGameobject::OnPointerPress(PointerEvent& pointer) {
    if (!IsMultiTouch()) OnPress(pointer, static_cast<float>(GameTime() - _pressStartTime));
}

void BaseInteractableGameobject::OnPointerUp(PointerEvent&) {
    if (!handlePressEvent || !_pressPointerData) return;
    pressRoutine.Stop();
    isPressed = false;
    OnBreakPress(*_pressPointerData);
}

void BaseInteractableGameobject::OnPointerClick(PointerEvent& pointer) {
    if (!pointer.isDragging && GameTime() - _lastPointerDownTime < maxClickDuration) OnClick(pointer);
}

void BaseInteractableGameobject::WhenDisabled() {
    pressRoutine.Stop();
    if (std::exchange(isPressed, false)) OnBreakPress(*_pressPointerData);
}
