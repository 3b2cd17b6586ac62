#pragma once

#include "engine/animation/Easing.h"
#include "engine/graphics/Renderer.h"
#include "game/match3/view/FlyAnimation.h"

// Jumps a little, flies in a bow and vanishes where it lands. Whoever sent it takes it away.
class ParticlesFlyAnimation : public FlyAnimation {
 public:
    Ref<SceneObject> _transform;             // what moves
    Ref<Renderer> _renderer;
    float _punchDuration = 0.2f, _hideDuration = 0.4f;
    float _flySpeed = 8;                     // units of the world a second
    Vec3 _punchScale{1, 1, 1}, _finishFlyScale{1, 1, 1}, _finishHideScale{1, 1, 1};
    Easing _flyXCurve, _flyYCurve, _flyScaleCurve;

    float FlyTo(Vec3 target, float scale, float timeScale) override;

 protected:
    virtual bool Fades() const { return false; }
};

// The same for a picture, which fades as it vanishes.
class SpriteFlyAnimation : public ParticlesFlyAnimation {
 protected:
    bool Fades() const override { return true; }
};
