#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIToggle.h"

// The knob of a switch: it slides to the side that is on.
class UIToggleKnob : public Component {
 public:
    Ref<UIToggle> toggle;
    float on = 36, off = -36;   // where it lies, from the middle

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void Slide(bool isOn);

    Tween sliding;
};
