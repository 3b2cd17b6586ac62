#pragma once

#include "engine/scene/BoundEvent.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/UIRect.h"

// A window over something larger that the player pulls along. A mask on the viewport hides what lies outside.
class UIScrollView : public Component, public PointerPressHandler, public PointerDragHandler, public PointerScrollHandler {
 public:
    Ref<UIRect> content;
    Ref<UIRect> viewport;              // none: its own rectangle
    bool horizontal = true, vertical = true;
    bool hasInertia = true;            // glides on when it is let go
    float speedKept = 0.135f;          // of that speed, after a second
    bool isElastic = true;             // can be pulled beyond its ends, and comes back
    float elasticSeconds = 0.1f;
    float wheelStep = 60;              // in its own units, for each notch
    BoundEvent<Vec2> onChange;         // the position, whoever changed it

    // 0 to 1: from the left to the right, from the bottom to the top.
    Vec2 Position();
    void SetPosition(Vec2 position);
    float VerticalPosition() { return Position().y; }
    void SetVerticalPosition(float value) { SetPosition({Position().x, value}); }
    float HorizontalPosition() { return Position().x; }
    void SetHorizontalPosition(float value) { SetPosition({value, Position().y}); }
    Vec2 VisiblePart();                // of the content, at most 1

    void Stop() { speed = {}; }
    bool IsMoving() const { return isDragged || speed.x != 0 || speed.y != 0; }

    void EachFrameLate() override;
    void WhenDisabled() override;
    void OnPointerDown(PointerEvent&) override { Stop(); }   // a finger holds it
    void OnPointerUp(PointerEvent&) override {}
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override { isDragged = false; }
    void OnScroll(PointerEvent& event) override;

 private:
    // The content as seen from the viewport, at least as large as that.
    struct Places {
        Rect view, content;
    };
    Places Look();
    UIRect& View();
    Vec2 WayBack(Vec2 moved);          // to where it may rest, when it was moved so far
    void Glide();
    Vec2 PlaceOf(Vec2 screenPoint);

    Vec2 speed, lastPlace, toldPosition, dragStart, contentStart;
    bool isDragged = false;
};
