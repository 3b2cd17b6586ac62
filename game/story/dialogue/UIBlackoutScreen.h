#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIText.h"

// Two dark blinds close over the park while the story changes it, with a line on them if there is one, and a picture above it.
class UIBlackoutScreen : public Component {
 public:
    Ref<UIText> textElement;
    Ref<UIRect> bottomBlind, topBlind;
    Ref<SceneObject> pictures;   // one is shown at a time, by its name
    float animDuration = 1;

    void Show(const std::string& textKey, std::string_view picture);
    void Hide();

 private:
    void Move(float topTo, float bottomTo, std::function<void()> then);

    Tween _topTweener, _bottomTweener;
};
