#pragma once

#include "engine/animation/Tween.h"
#include "game/ui/motion/UIElementBaseAnimation.h"

// Slides an element out of the screen and back.
class UITweenMoveAnimation : public UIElementBaseAnimation {
 public:
    float duration = 0.3f;
    Vec2 fromPosition, toPosition;   // shown and hidden. The one at which it is created need not be given
    bool useSnapping = false;        // on whole pixels on its way
    bool isElementShown = true;

    void ShowElement(UIAnimationMode mode) override;
    void HideElement(UIAnimationMode mode) override;
    void Toggle();
    void Settle();                   // it stands at its end at once: that has just moved
    bool IsAnimationPlaying() const override { return _lastTween.IsPlaying(); }
    const Tween& GetLastTween() const { return _lastTween; }   // spare

    void WhenCreated() override;

 protected:
    void Slide(Vec2 to);

    Tween _lastTween;

 private:
    void GoTo(Vec2 to, Vec2 oppositeEnd, UIAnimationMode mode);
};

// Off the screen it is switched off.
class UITweenMoveAnimationWithDisable : public UITweenMoveAnimation {
 public:
    void ShowElement(UIAnimationMode mode) override;
    void HideElement(UIAnimationMode mode) override;

    void WhenCreated() override { object->SetActive(isElementShown); }
};
