#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
#include "game/match3/view/ChipAnimations.h"

// Plays clips on its own object, for code that knows the clip but not who plays it. Spare: no piece has any of these
// yet.
class AnimationController : public Component {
 public:
    Ref<ClipPlayer> animation;

    virtual bool Play(const Clip* clip, Start start = Start::Now);   // false without a clip
    void WhenCreated() override;
};

// The same by what a clip shows, for one kind of chip.
class ChipAnimationController : public AnimationController {
 public:
    Ref<ChipAnimations> animations;

    virtual bool PlayAppearAnimation(Start start) { return Play(animations->AppearAnimation, start); }
    virtual bool PlayDestroyAnimation(Start start) { return Play(animations->DestroyAnimation, start); }
    virtual bool PlayIdleAnimation(Start start) { return Play(animations->IdleAnimation, start); }
    virtual bool PlayFallAnimation(Start start) { return Play(animations->FallAnimation, start); }
    virtual bool PlayFadeInAnimation(Start start) { return Play(animations->FadeInAnimation, start); }
    virtual bool PlayFadeOutAnimation(Start start) { return Play(animations->FadeOutAnimation, start); }
    virtual bool PlayBumpDownAnimation(Start start) { return Play(animations->BumpDownAnimation, start); }
    virtual bool PlayLandingAnimation(Start start) { return Play(animations->LandingAnimation, start); }
    virtual bool PlayHintAnimation(Start start) { return Play(animations->HintAnimation, start); }
    virtual bool PlayLockedAnimation(Start start) { return Play(animations->LockedAnimation, start); }
    virtual bool PlayDefeatAnimation(Start start) { return Play(animations->DefeatAnimation, start); }
    virtual bool IsPlayBumpDownAnimation() const { return animations->IsPlayBumpDownAnimation(animation); }
    virtual bool IsPlayIdleAnimation() const { return animations->IsPlayIdleAnimation(animation); }
    virtual bool IsPlayHintAnimation() const { return animations->IsPlayHintAnimation(animation); }
};

// Events inside of clips call this to flow on into another clip.
class ChipAnimationEvent : public Component {
 public:
    void PlayAnimation(const std::string& name);
};
