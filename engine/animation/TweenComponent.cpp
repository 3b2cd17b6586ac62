#include "engine/animation/TweenComponent.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tintable.h"

DESCRIBE(TweenComponent) {
    type.Base<Component>();
    type.Field("id", &TweenComponent::id);
    type.Field("delay", &TweenComponent::delay);
    type.Field("duration", &TweenComponent::duration);
    type.Field("easing", &TweenComponent::easing);
    type.Field("loops", &TweenComponent::loops);
    type.Field("loopKind", &TweenComponent::loopKind);
    type.Field("realTime", &TweenComponent::realTime);
    type.Field("playWhenEnabled", &TweenComponent::playWhenEnabled);
    type.Field("doNotWait", &TweenComponent::doNotWait);
    type.Field("onStart", &TweenComponent::onStart);
    type.Field("onStep", &TweenComponent::onStep);
    type.Field("onComplete", &TweenComponent::onComplete);
    type.Operation("Restart", &TweenComponent::Restart);
    type.Operation("Complete", &TweenComponent::Complete);
    type.Operation("Kill", &TweenComponent::Kill);
}
DESCRIBE(MoveTween) {
    type.Base<TweenComponent>();
    type.Field("from", &MoveTween::from);
    type.Field("to", &MoveTween::to);
}
DESCRIBE(ScaleTween) {
    type.Base<TweenComponent>();
    type.Field("from", &ScaleTween::from);
    type.Field("to", &ScaleTween::to);
}
DESCRIBE(RotateTween) {
    type.Base<TweenComponent>();
    type.Field("from", &RotateTween::from);
    type.Field("to", &RotateTween::to);
    type.Field("by", &RotateTween::by);
}
DESCRIBE(ColorTween) {
    type.Base<TweenComponent>();
    type.Field("from", &ColorTween::from);
    type.Field("to", &ColorTween::to);
}
DESCRIBE(FadeTween) {
    type.Base<TweenComponent>();
    type.Field("from", &FadeTween::from);
    type.Field("to", &FadeTween::to);
}

Tween TweenComponent::Restart() {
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
    delay = seconds;
    tween.After(seconds);
}

void TweenComponent::WhenEnabled() {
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
    return by == Vec3{} ? Tween::Rotate(object, to, duration) : Tween::Turn(object, by, duration);
}
Tween ColorTween::Make() {
    auto* target = Get<Tintable>();
    if (target && from) target->SetTint(*from);
    return Tween::Tint(target, to, duration);
}
Tween FadeTween::Make() {
    auto* target = Get<Tintable>();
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
        if (component->loops >= 0 && !component->doNotWait) longest = std::max(longest, tween.Duration());
    }
    return longest;
}
