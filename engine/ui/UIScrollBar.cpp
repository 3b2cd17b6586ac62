/*
 * Keeps the knob's anchors in step with a scroll view each frame, and turns pulls on the knob into
 * positions of that view. Only the grip is remembered between events; the position itself stays
 * with the view.
 */
#include "engine/ui/UIScrollBar.h"

#include "engine/base/Describe.h"
#include "engine/ui/UICanvas.h"

DESCRIBE(UIScrollBar) {
    type.Base<UIControl>();
    type.Fields<&UIScrollBar::view, &UIScrollBar::knob, &UIScrollBar::axis, &UIScrollBar::hidesWhenUseless>();
}

static float Along(Vec2 value, Axis axis) { return axis == Axis::Horizontal ? value.x : value.y; }

void UIScrollBar::EachFrameLate() {
    if (!view || !knob) return;
    // With a quarter seen and the position at 1, the knob reaches from 0.75 to 1 of its room.
    float seen = Clamp01(Along(view->VisiblePart(), axis)), start = Clamp01(Along(view->Position(), axis)) * (1 - seen);
    knob->object->SetActive(seen < 0.999f || !hidesWhenUseless);
    Vec2 min = knob->AnchorMin(), max = knob->AnchorMax();
    float &low = axis == Axis::Horizontal ? min.x : min.y, &high = axis == Axis::Horizontal ? max.x : max.y;
    if (low == start && high == start + seen) return;
    low = start, high = start + seen;
    knob->SetAnchors(min, max);
}

float UIScrollBar::PlaceOf(Vec2 screenPoint) const {
    UICanvas* canvas = UICanvas::Above(*object);
    UIRect* room = knob ? knob->Above() : nullptr;
    if (!canvas || !room) return 0;
    Rect area = room->LocalRect();
    Vec2 place = Vec2(room->object->ToLocal(canvas->ToWorld(screenPoint))) - Vec2{area.x, area.y};
    return Along(place, axis) / Along(area.Size(), axis);
}

void UIScrollBar::OnBeginDrag(PointerEvent& event) {
    // Measured from the knob's lower end, so that it does not jump under the finger.
    if (view) grip = PlaceOf(event.pressPosition) - Along(view->Position(), axis) * (1 - Along(view->VisiblePart(), axis));
}

void UIScrollBar::OnDrag(PointerEvent& event) {
    float hidden = view ? 1 - Along(view->VisiblePart(), axis) : 0;
    if (hidden <= 0 || !CanBeUsed()) return;
    // Held 0.125 above the knob's start with 0.75 hidden, a finger at 0.5 gives (0.5 - 0.125) /
    // 0.75 = 0.5.
    float wanted = Clamp01((PlaceOf(event.position) - grip) / hidden);
    axis == Axis::Horizontal ? view->SetHorizontalPosition(wanted) : view->SetVerticalPosition(wanted);
}
