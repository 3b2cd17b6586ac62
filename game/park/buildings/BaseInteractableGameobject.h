#pragma once

#include "engine/physics/Collider.h"
#include "engine/ui/PointerEvent.h"

// A thing of the park that answers to fingers: a short tap is a click, a finger that stays is a press, which is told in
// every frame until the finger leaves or the press has lasted long enough. Two fingers belong to the camera.
class BaseInteractableGameobject : public Component,
                                   public PointerPressHandler,
                                   public PointerClickHandler,
                                   public PointerDragHandler,
                                   public PointerHoverHandler {
 public:
    float maxClickDuration = 0.5f, maxPressDuration = 2;   // seconds
    bool handlePressEvent = false;                         // it wants to hear of presses

    virtual void EnableInteract() = 0;
    virtual void DisableInteract() = 0;

    // --- what kinds of things answer with
    virtual void OnClick(PointerEvent& /*pointer*/) {}
    virtual void OnPress(PointerEvent& /*pointer*/, float /*pressDuration*/) {}
    virtual void OnBreakPress(PointerEvent& /*pointer*/) {}   // may come twice for one press

    // --- from the engine
    virtual void OnPointerPress(PointerEvent& pointer);
    void OnPointerDown(PointerEvent& pointer) override;
    void OnPointerUp(PointerEvent& pointer) override;
    void OnPointerClick(PointerEvent& pointer) override;
    void OnBeginDrag(PointerEvent& /*pointer*/) override {}
    void OnDrag(PointerEvent& /*pointer*/) override {}
    void OnEndDrag(PointerEvent& /*pointer*/) override {}
    void OnPointerEnter(PointerEvent& /*pointer*/) override {}
    void OnPointerExit(PointerEvent& /*pointer*/) override {}
    void WhenDisabled() override;                          // nobody tells it of the finger any more

 private:
    Routine ReportPress();

    double _lastPointerDownTime = 0, _pressStartTime = 0;
    PointerEvent* _pressPointerData = nullptr;             // a finger's record stays for the whole run
    RoutineHandle pressRoutine;
    bool isPressed = false;
};

// One with a box around it, which can be switched off.
class InteractableObject3D : public BaseInteractableGameobject {
 public:
    void WhenCreated() override { _cachedCollider = Get<BoxCollider>(); }
    void EnableInteract() override { SwitchCollider(true); }
    void DisableInteract() override { SwitchCollider(false); }

 protected:
    Ref<BoxCollider> _cachedCollider;

 private:
    void SwitchCollider(bool value) {
        if (_cachedCollider) _cachedCollider->SetEnabled(value);
    }
};
