#pragma once

#include "engine/base/Argument.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/scene/SceneObject.h"

// A finger or the mouse. Each has one record for the whole run, and it tells how things are now: who keeps the record
// of a press can follow the finger frame by frame. Places are pixels of the screen from the lower left corner.
struct PointerEvent : EventRecord {
    int id = 0;                  // of the finger; InputEvent::kMouse for the mouse
    Vec2 position, delta;        // and how far it came since the last frame
    bool isPressed = false;
    Vec2 pressPosition;
    Ref<SceneObject> pressed;    // who got the press
    bool isDragging = false;     // somebody takes part in its movement; also while the click after it is told
    Ref<SceneObject> hit;        // what lies under it
    Vec3 worldPoint;             // there
    Vec2 scroll;                 // notches of the wheel, to the right and up
};

// Components that want to hear of touches have these, on the object that is touched or on one above it: the nearest
// one that has an interface gets its calls. The user interface is asked before colliders.
class PointerPressHandler {
 public:
    virtual ~PointerPressHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
    virtual void OnPointerUp(PointerEvent& event) = 0;       // also when a drag takes over
};
class PointerClickHandler {                                  // pressed and let go on the same object
 public:
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
class PointerHoverHandler {
 public:
    virtual ~PointerHoverHandler() = default;
    virtual void OnPointerEnter(PointerEvent& event) = 0;
    virtual void OnPointerExit(PointerEvent& event) = 0;
};
class PointerDragHandler {                                   // moved further than a trembling finger does
 public:
    virtual ~PointerDragHandler() = default;
    virtual void OnBeginDrag(PointerEvent& event) = 0;
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnEndDrag(PointerEvent& event) = 0;
};
class PointerScrollHandler {
 public:
    virtual ~PointerScrollHandler() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};
