/*
 * Restarts the named tweens of a list of targets and tells whether one of that name is running.
 */
#include "game/ui/motion/UITweenElementAnimation.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(UITweenElementAnimation) {
    type.Base<Component>();
    type.Fields<&UITweenElementAnimation::animName, &UITweenElementAnimation::goTargets>();
    type.Operation("PlayAnimation", &UITweenElementAnimation::PlayAnimation);
}

// Collected once: a target added later is still reached by PlayAnimation, but IsAnimationPlaying
// does not see its tweens.
void UITweenElementAnimation::WhenCreated() {
    for (auto& target : goTargets)
        if (target)
            for (auto* tween : target->GetAll<TweenComponent>()) _tweenAnimations.push_back(tween);
}

void UITweenElementAnimation::PlayAnimation(const std::string& name) {
    for (auto& target : goTargets) RestartTweens(target, name);
}

bool UITweenElementAnimation::IsAnimationPlaying(const std::string& name) const {
    // A tween may have gone since it was collected, hence the test of the Ref.
    return std::any_of(_tweenAnimations.begin(), _tweenAnimations.end(), [&](auto& tween) { return tween && tween->id == name && tween->IsPlaying(); });
}
