#pragma once

#include <vector>

#include "engine/animation/TweenComponent.h"
#include "game/ui/windows/UIBaseWindowAnimation.h"

// Restarts the tweens called "open" or "close" that the window's template carries.
class UITweenWindowAnimation : public UIBaseWindowAnimation {
 public:
    static constexpr const char* OPEN_ANIMATION_NAME = "open";
    static constexpr const char* CLOSE_ANIMATION_NAME = "close";

    std::vector<Ref<SceneObject>> goTargets;     // whose tweens take part

    void PlayOpenAnimation() override;
    void PlayCloseAnimation() override;
    void UpdateAnimation() override {}
    bool IsAnimationPlaying() const override;
    void HideImmediately() override;
    void ShowImmediately() override;
    void StopAnimation() override;
    void SetDelay(float seconds) override;

    void WhenCreated() override { Collect(); }

 private:
    void Collect();

    std::vector<Ref<TweenComponent>> _tweenAnimations;
    bool initialized = false, wasClosed = false;
};
