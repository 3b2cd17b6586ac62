#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UISlider.h"
#include "game/ui/bars/UIProgress.h"

// A bar that fills.
class UIProgressBar : public UIProgress {
 public:
    Ref<UISlider> _slider;   // none: the one on its object

    void SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool isFull) override;

    void WhenCreated() override;

 private:
    Tween filling;
};
