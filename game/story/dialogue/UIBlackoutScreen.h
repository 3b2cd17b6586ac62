#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIText.h"

// Two dark blinds close over the park while the story changes it, with a line on them if there is one.
class UIBlackoutScreen : public Component {
 public:
    Ref<UIText> textElement;
    Ref<UIRect> bottomBlind, topBlind;
    float animDuration = 1;

    void Show(const std::string& textKey);
    void Hide();

 private:
    void Move(float topTo, float bottomTo, std::function<void()> then);

    Tween _topTweener, _bottomTweener;
};
