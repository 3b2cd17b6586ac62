#include "game/match3/view/SpriteFlyAnimation.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/Tintable.h"
#include "game/match3/board/Utils.h"

DESCRIBE(FlyAnimation) { type.Base<Component>(); }
DESCRIBE(ParticlesFlyAnimation) {
    type.Base<FlyAnimation>();
    type.Fields<&ParticlesFlyAnimation::_transform, &ParticlesFlyAnimation::_renderer,
                &ParticlesFlyAnimation::_punchDuration, &ParticlesFlyAnimation::_punchScale,
                &ParticlesFlyAnimation::_flySpeed, &ParticlesFlyAnimation::_flyXCurve,
                &ParticlesFlyAnimation::_flyYCurve, &ParticlesFlyAnimation::_flyScaleCurve,
                &ParticlesFlyAnimation::_finishFlyScale, &ParticlesFlyAnimation::_hideDuration,
                &ParticlesFlyAnimation::_finishHideScale>();
}
DESCRIBE(SpriteFlyAnimation) { type.Base<ParticlesFlyAnimation>(); }

float ParticlesFlyAnimation::FlyTo(Vec3 target, float, float) {
    Random& random = Utils::Chance();
    SceneObject* flying = _transform;
    const Vec3 start = flying->Position();
    const Vec3 jump = Utils::Rotate2DVec({0, -1, 0}, static_cast<float>(random.Below(40) - 20));
    const float seconds = Distance(start, target) / _flySpeed * random.Between(0.8f, 1.f);

    Sequence way;
    way.Append(Tween::Move(flying, start + jump, _punchDuration).Ease(Easing::OutCirc));
    way.Join(Tween::Scale(flying, _punchScale, _punchDuration).Ease(Easing::OutCirc));
    way.Append(Tween::MoveX(flying, target.x, seconds).Ease(_flyXCurve));
    way.Join(Tween::MoveY(flying, target.y, seconds).Ease(_flyYCurve));
    way.Join(Tween::Scale(flying, _finishFlyScale, seconds).Ease(_flyScaleCurve));
    way.Append(Tween::Scale(flying, _finishHideScale, _hideDuration));
    auto* picture = Fades() ? dynamic_cast<Tintable*>(_renderer.Get()) : nullptr;
    if (picture) way.Join(Tween::Tint(picture, {1, 1, 1, 0}, _hideDuration).Ease(Easing::Linear));
    return way.Duration();
}
