#pragma once

#include "engine/ui/UISlider.h"
#include "engine/ui/UIText.h"

// Writes how far a slider is, as the player's language writes it. Spare: no window has it yet.
class UISliderPercent : public Component {
 public:
    Ref<UIText> textElement;

    void SetValue(const UISlider& slider);
};
