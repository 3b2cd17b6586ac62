#include "game/ui/bars/UIProgressBar.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(UIProgress) { type.Base<Component>(); }
DESCRIBE(UIProgressBar) {
    type.Base<UIProgress>();
    type.Field<&UIProgressBar::_slider>();
}

void UIProgressBar::WhenCreated() {
    if (!_slider) _slider = Get<UISlider>();
}

void UIProgressBar::SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool /*isFull*/) {
    constexpr float kFillSeconds = 0.6f;
    auto within = [&](int value) { return static_cast<float>(std::clamp(value, 0, std::max(maxValue, 0))); };
    filling.Kill();
    if (!_slider) WhenCreated();   // it may be filled before it is shown for the first time
    _slider->SetMax(static_cast<float>(maxValue));
    _slider->SetValue(within(needAnimation ? oldValue : needValue));
    if (needAnimation)
        filling = Tween::Value(this, within(oldValue), within(needValue), kFillSeconds, [this](float value) { _slider->SetValue(value); });
}
