/*
 * Turns movements kept in component fields into running tweens. Restart ends the run before, lets
 * the derived class make a new one in Make, and lays easing, delay, rounds and bound events over
 * it, so Make only chooses the first place, the target and the duration. RestartTweens does this
 * for the components with one id and tells how long they take.
 */
#include "engine/animation/TweenComponent.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tintable.h"

DESCRIBE(TweenComponent) {
    type.Base<Component>();
    type.Fields<&TweenComponent::id, &TweenComponent::delay, &TweenComponent::duration, &TweenComponent::easing,
                &TweenComponent::loops, &TweenComponent::loopKind, &TweenComponent::realTime,
                &TweenComponent::playWhenEnabled, &TweenComponent::doNotWait, &TweenComponent::onStart,
                &TweenComponent::onStep, &TweenComponent::onComplete>();
    type.Operation("Restart", &TweenComponent::Restart);
    type.Operation("Complete", &TweenComponent::Complete);
    type.Operation("Kill", &TweenComponent::Kill);
}
DESCRIBE(MoveTween) {
    type.Base<TweenComponent>();
    type.Fields<&MoveTween::from, &MoveTween::to>();
}
DESCRIBE(ScaleTween) {
    type.Base<TweenComponent>();
    type.Fields<&ScaleTween::from, &ScaleTween::to>();
}
DESCRIBE(RotateTween) {
    type.Base<TweenComponent>();
    type.Fields<&RotateTween::from, &RotateTween::to, &RotateTween::by>();
}
DESCRIBE(ColorTween) {
    type.Base<TweenComponent>();
    type.Fields<&ColorTween::from, &ColorTween::to>();
}
DESCRIBE(FadeTween) {
    type.Base<TweenComponent>();
    type.Fields<&FadeTween::from, &FadeTween::to>();
}

Tween TweenComponent::Restart() {
    // Letting go of the handle would not end the old run, since Tweens holds it too; both would
    // then move the object.
    tween.Kill();
    tween = Make();
    tween.Ease(easing).After(delay).Loop(loops, loopKind);
    if (realTime) tween.InRealTime();
    tween.OnStart(this, [this] { onStart.Raise(); });
    tween.OnStep(this, [this](float) { onStep.Raise(); });
    tween.Then(this, [this] { onComplete.Raise(); });
    return tween;
}

void TweenComponent::SetDelay(float seconds) {
    // Kept for the next Restart as well; a run that is past its delay stays where it is.
    delay = seconds;
    tween.After(seconds);
}

void TweenComponent::WhenEnabled() {
    // Begins anew each time, not where WhenDisabled cut it off.
    if (playWhenEnabled) Restart();
}
// What moves only to be looked at rests while nobody can see it.
void TweenComponent::WhenDisabled() {
    if (playWhenEnabled) tween.Kill();
}

Tween MoveTween::Make() {
    if (from) object->SetLocalPosition(*from);
    return Tween::MoveLocal(object, to, duration);
}
Tween ScaleTween::Make() {
    if (from) object->SetLocalScale(*from);
    return Tween::Scale(object, to, duration);
}
Tween RotateTween::Make() {
    if (from) object->SetLocalAngles(*from);
    // As soon as one part of by is not zero, to is ignored: {0, 0, 720} turns twice around.
    return by == Vec3{} ? Tween::Rotate(object, to, duration) : Tween::Turn(object, by, duration);
}
Tween ColorTween::Make() {
    auto* target = Get<Tintable>();
    if (target && from) target->SetTint(*from);
    // With no Tintable the tween comes back empty, and what Restart chains to it does nothing.
    return Tween::Tint(target, to, duration);
}
Tween FadeTween::Make() {
    auto* target = Get<Tintable>();
    // Sets the alpha alone and leaves the colour as it is.
    if (target && from) target->SetTint(target->Tint().WithAlpha(*from));
    return Tween::Fade(target, to, duration);
}

float RestartTweens(SceneObject* object, std::string_view id, Where where) {
    if (!object) return 0;
    float longest = 0;
    std::vector<Ref<TweenComponent>> all;
    for (auto* tween : where == Where::OnObject ? object->GetAll<TweenComponent>() : object->GetAllBelow<TweenComponent>(Inactive::Included))
        if (tween->id == id) all.push_back(tween);
    for (auto& component : all) {
        if (!component) continue;   // bound calls of another one may have removed it
        Tween tween = component->Restart();
        // An endless one would make the result infinite. A delay of 0.1 and two rounds of 0.3
        // count as 0.7 seconds.
        if (component->loops >= 0 && !component->doNotWait) longest = std::max(longest, tween.Duration());
    }
    return longest;
}
