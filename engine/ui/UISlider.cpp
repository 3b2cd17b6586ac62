/*
 * Turns a pointer's place into a value, and the value into anchors. Follow finds how far along the
 * room the pointer lies; SetValue clamps and rounds, and only a changed value is shown and told
 * through onChange. Show sets the anchors of bar and knob along the slider's direction, so they
 * keep their part of the room when their parent is resized.
 */
#include "engine/ui/UISlider.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/ui/UICanvas.h"

DESCRIBE(UIDirection) {
    type.Value("LeftToRight", UIDirection::LeftToRight);
    type.Value("RightToLeft", UIDirection::RightToLeft);
    type.Value("BottomToTop", UIDirection::BottomToTop);
    type.Value("TopToBottom", UIDirection::TopToBottom);
}
DESCRIBE(UISlider) {
    type.Base<UIControl>();
    type.Fields<&UISlider::bar, &UISlider::knob, &UISlider::direction, &UISlider::min, &UISlider::max,
                &UISlider::wholeNumbers, &UISlider::value, &UISlider::onChange>();
    type.Operation("SetValue", &UISlider::SetValue);
}

static bool IsLevel(UIDirection direction) { return direction == UIDirection::LeftToRight || direction == UIDirection::RightToLeft; }
static bool IsReversed(UIDirection direction) { return direction == UIDirection::RightToLeft || direction == UIDirection::TopToBottom; }

void UISlider::SetLimits(float newMin, float newMax) {
    min = newMin;
    max = newMax;
    SetValue(value);
    // SetValue returns early when the value stays, yet new limits shift the part that it fills.
    Show();
}

void UISlider::SetValue(float newValue) {
    // Should max lie below min, min serves as both bounds, as std::clamp needs them in order.
    newValue = std::clamp(newValue, min, std::max(min, max));
    if (wholeNumbers) newValue = std::round(newValue);
    if (newValue == value) return;
    value = newValue;
    Show();
    BoundEvent<float> now = onChange;
    now.Raise(value);
}

void UISlider::Show() {
    float part = Normalized(), from = 0, to = part;
    // At part 0.3 the bar of a reversed slider reaches from 0.7 to 1, with the knob at 0.7.
    if (IsReversed(direction)) from = 1 - part, to = 1;
    float knobAt = IsReversed(direction) ? from : to;
    bool level = IsLevel(direction);
    auto stretch = [&](UIRect& rect, float low, float high) {
        Vec2 min = rect.AnchorMin(), max = rect.AnchorMax();
        (level ? min.x : min.y) = low;
        (level ? max.x : max.y) = high;
        rect.SetAnchors(min, max);
    };
    if (bar) stretch(*bar, from, to);
    if (knob) stretch(*knob, knobAt, knobAt);
}

void UISlider::OnPointerDown(PointerEvent& event) {
    UIControl::OnPointerDown(event);
    Follow(event);
}

void UISlider::Follow(const PointerEvent& event) {
    if (!CanBeUsed()) return;
    // The pointer is measured in the parent of the knob, or else of the bar, because the anchors
    // that Show sets are parts of that rectangle.
    UIRect* moving = knob ? knob.Get() : bar.Get();
    UIRect& room = moving && moving->Above() ? *moving->Above() : UIRect::Of(*object);
    UICanvas* canvas = UICanvas::Above(*object);
    if (!canvas) return;
    Vec2 place = room.object->ToLocal(canvas->ToWorld(event.position));
    Rect area = room.LocalRect();
    float part = IsLevel(direction) ? (place.x - area.x) / area.width : (place.y - area.y) / area.height;
    SetNormalized(Clamp01(IsReversed(direction) ? 1 - part : part));
}
