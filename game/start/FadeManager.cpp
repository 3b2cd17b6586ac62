#include "game/start/FadeManager.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(FadeManager) {
    type.Base<Component>();
    type.Field<&FadeManager::FadeImage>();
}

void FadeManager::Fade(bool showing, float duration, Color color) {
    _color = color;
    _duration = duration;
    _isShowing = showing;
    _isInTransition = true;
    _transition = showing ? 0.f : 1.f;
}

void FadeManager::EachFrame() {
    if (!_isInTransition) return;
    const float step = _duration > 0 ? FrameSeconds() / _duration : 2;   // without a duration it is there at once
    _transition += _isShowing ? step : -step;
    const Color clear{1, 1, 1, 0};
    if (FadeImage) {
        FadeImage->color = Lerp(clear, _color, std::clamp(_transition, 0.f, 1.f));
        FadeImage->SetEnabled(FadeImage->color.a > 0);   // a clear one need not be painted
    }
    _isInTransition = _transition >= 0 && _transition <= 1;
}
