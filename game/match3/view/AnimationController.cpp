/*
 * Plays clips on the ClipPlayer of the same object. WhenCreated looks the player up once, and Play
 * then hands the clip's name to AnimationExtension, whereas ChipAnimationEvent looks it up at each
 * call.
 */
#include "game/match3/view/AnimationController.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"

DESCRIBE(AnimationController) { type.Base<Component>(); }
DESCRIBE(ChipAnimationController) {
    type.Base<AnimationController>();
    type.Field<&ChipAnimationController::animations>();
}
DESCRIBE(ChipAnimationEvent) {
    type.Base<Component>();
    type.Operation("PlayAnimation", &ChipAnimationEvent::PlayAnimation);
}

void AnimationController::WhenCreated() { animation = Get<ClipPlayer>(); }

bool AnimationController::Play(const Clip* clip, Start start) {
    if (!clip) return false;
    // The returned length is dropped, so true only means that a clip was given: without a player
    // nothing plays and the result is still true.
    AnimationExtension::PlayAnimation(animation, clip->name, start);
    return true;
}

void ChipAnimationEvent::PlayAnimation(const std::string& name) { Get<ClipPlayer>()->CrossFade(name, 0.2f); }
