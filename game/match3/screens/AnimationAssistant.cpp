/*
 * Builds the flights of collected pieces as sequences of tweens and returns their length in
 * seconds. The flights move x and y by separate tweens, so that the path can bend.
 * CollectElemFlyTo is the full flight with punch, travel and settling; CollectCoinFlyTo only fills
 * in its scales, and NewRainbowFlyTo is a plain flight with a curve for each axis.
 */
#include "game/match3/screens/AnimationAssistant.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"

DESCRIBE(AnimationAssistant) {
    type.Base<Component>();
    type.Field("forceSwap", &AnimationAssistant::forceSwap);
    type.Field("swapDuration", &AnimationAssistant::swapDuration);
    type.Field("collectChipFlyCurve", &AnimationAssistant::collectChipFlyCurve);
    type.Field("rainbowXFlyCurve", &AnimationAssistant::rainbowXFlyCurve);
    type.Field("rainbowYFlyCurve", &AnimationAssistant::rainbowYFlyCurve);
    type.Field("collapseChipCurve", &AnimationAssistant::collapseChipCurve);
}

void AnimationAssistant::WhenCreated() { main = this; }

// --- flights

float AnimationAssistant::CollectElemFlyTo(SceneObject* elem, Vec3 pos, const Flight& flight) {
    constexpr float kPunch = 0.4f, kSettle = 0.1f;
    Random& random = World::Current().random;
    const Vec3 start = elem->Position();
    // The speed is in units per second and must not be 0. Eight units at speed 10 take 0.8 seconds
    // at the most, and 0.64 when the draw is 0.8, so pieces that leave together arrive spread out.
    const float fly = Distance(start, pos) / flight.speed * random.Between(0.8f, 1.f);
    // A start scale of 0 keeps the scale that the piece already has.
    if (flight.startScale != 0) elem->SetLocalScale({flight.startScale, flight.startScale, flight.startScale});
    auto scale = [elem](float to, float seconds) { return Tween::Scale(elem, to, seconds); };

    Sequence way;
    // The punch throws the piece aside first, and the flight then starts from there, not from
    // start.
    way.Append(Tween::Move(elem, start + flight.punchVec, kPunch).Ease(Easing::OutCirc));
    way.Join(scale(flight.upScale, kPunch).Ease(Easing::OutCirc));
    if (flight.rotate != 0) way.Join(Tween::Rotate(elem, {0, 0, flight.rotate}, kPunch).Ease(Easing::OutCirc));
    way.Append(Tween::MoveX(elem, pos.x, fly).Ease(collectChipFlyCurve));
    // The height is reached a little before x or together with it: with fly at 0.8 seconds, y
    // takes between 0.68 and 0.8.
    way.Join(Tween::MoveY(elem, pos.y, fly * random.Between(0.85f, 1.f)).Ease(collectChipFlyCurve));
    way.Join(scale(flight.endScale, fly).Ease(Easing::Linear));
    // The piece already has this scale. The step holds it for kSettle, and gives the fade below
    // something to join; otherwise the fade would run along with the flight.
    way.Append(scale(flight.endScale, kSettle).Ease(Easing::Linear));
    auto* sprite = elem->Get<SpriteRenderer>();
    if (flight.fade && sprite) way.Join(Tween::Tint(sprite, {1, 1, 1, 0}, kSettle).Ease(Easing::Linear));
    way.After(0.1f);
    return way.Duration();
}

float AnimationAssistant::CollectCoinFlyTo(SceneObject* chip, Vec3 pos, Vec3 punchVec, float speed) {
    return CollectElemFlyTo(chip, pos, {.punchVec = punchVec, .startScale = 0.2f, .upScale = 0.5f, .endScale = 0.9f, .speed = speed});
}

float AnimationAssistant::NewRainbowFlyTo(SceneObject* elem, Vec3 pos, float startScale, float endScale, float flySpeed) {
    const float fly = Distance(elem->Position(), pos) / flySpeed;
    if (startScale != 0) elem->SetLocalScale({startScale, startScale, startScale});
    Sequence way;
    way.Append(Tween::MoveX(elem, pos.x, fly).Ease(rainbowXFlyCurve));
    way.Join(Tween::MoveY(elem, pos.y, fly).Ease(rainbowYFlyCurve));
    way.Join(Tween::Scale(elem, endScale, fly).Ease(Easing::Linear));
    return way.Duration();
}
