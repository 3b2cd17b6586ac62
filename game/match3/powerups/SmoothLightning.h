#pragma once

#include "engine/base/Curve.h"
#include "game/match3/powerups/Lightning.h"

// A bolt in waves that run along it: from a rainbow to each fruit that it strikes.
class SmoothLightning : public LightningBase {
 public:
    SmoothLightning() { bend = 10; }

    Curve lineCurve;      // one wave
    Curve factorCurve;    // how high the waves are from start to end
    float speed = 10;     // waves a second
    float minLength = 2;   // a shorter bolt has lower waves
    float fadeSpeed = 1;   // of its opacity, a second
    float moveSpeed = 5;   // how fast it grows

    static SmoothLightning* Create(SceneObject* start, SceneObject* end);   // none without a template

    void WhenCreated() override;
    void EachFrame() override;

 protected:
    Routine FadeOut() override;

 private:
    void SetAlpha(float alpha);

    float shift = 0;   // of the waves, 0 to 1
};
