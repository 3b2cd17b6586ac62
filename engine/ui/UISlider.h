#pragma once

#include "engine/scene/BoundEvent.h"
#include "engine/ui/UIControl.h"

enum class UIDirection : uint8_t { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

// A value between two ends, shown as a bar that is filled so far, a knob, or both. It can be set by touch while it can
// be used; a progress bar can not.
class UISlider : public UIControl, public PointerDragHandler {
 public:
    UISlider() { pressed = disabled = {}; }

    Ref<UIRect> bar, knob;      // their parents are the room in which they grow and move
    UIDirection direction = UIDirection::LeftToRight;
    BoundEvent<float> onChange; // also when code sets another value

    float Min() const { return min; }
    float Max() const { return max; }
    void SetMax(float value) { SetLimits(min, value); }
    void SetLimits(float newMin, float newMax);
    void SetWholeNumbers(bool whole) { wholeNumbers = whole, SetValue(value); }

    float Value() const { return value; }
    void SetValue(float newValue);                      // kept between the ends
    float Normalized() const { return max > min ? (value - min) / (max - min) : 0; }
    void SetNormalized(float part) { SetValue(min + (max - min) * part); }

    void WhenCreated() override { Show(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent&) override {}
    void OnDrag(PointerEvent& event) override { Follow(event); }
    void OnEndDrag(PointerEvent&) override {}

 private:
    friend struct Description;
    void Show();
    void Follow(const PointerEvent& event);

    float min = 0, max = 1, value = 0;
    bool wholeNumbers = false;
};
