#pragma once

#include <string>
#include <vector>

#include "engine/animation/TweenComponent.h"

// Replays movements of its targets by their name: a shake, a jump. Buttons and clips call it. Spare: no window has it
// yet.
class UITweenElementAnimation : public Component {
 public:
    std::string animName;
    std::vector<Ref<SceneObject>> goTargets;

    void PlayAnimation(const std::string& name);
    bool IsAnimationPlaying(const std::string& name) const;   // spare

    void WhenCreated() override;

 private:
    std::vector<Ref<TweenComponent>> _tweenAnimations;
};
