#include "engine/animation/Animator.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(Animator) { type.Base<Component>(); }

class AnimationPass {
 public:
    explicit AnimationPass(World& world) {
        world.OnPass(Pass::Animation, [this] {
            animators.Run(static_cast<void (Component::*)()>(&Animator::EachAnimation), "Advance", FramePass::Unstarted::Included);
        });
    }
    FramePass animators;
};

void Animator::WakeUp() {
    wanted = true;
    sinceFrame = World::Current().clock.frame;
    if (awake || !IsActiveAndEnabled()) return;
    awake = true;
    World::Current().Part<AnimationPass>().animators.Join(this);
}

void Animator::FallAsleep() {
    wanted = false;
    if (!awake) return;
    awake = false;
    World::Current().Part<AnimationPass>().animators.Leave(this);
}

void Animator::WhenEnabled() {
    if (wanted) WakeUp();
}
void Animator::WhenDisabled() { FallAsleep(); }

void Animator::EachAnimation() {
    const Clock& clock = World::Current().clock;
    Advance(sinceFrame == clock.frame ? 0 : clock.frameSeconds);
}
