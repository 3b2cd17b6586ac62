#pragma once

#include <vector>

#include "engine/animation/Easing.h"
#include "game/match3/view/FlyAnimation.h"

// Flies along a curve that the sender draws with one or two control points. Spare: nothing flies so yet.
class SimpleBezierMatch3FlyAnimation : public FlyAnimation {
 public:
    float m_flyDuration = 0;
    Easing m_flyCurve;

    float FlyTo(Vec3 target, float scale, float timeScale) override;   // along the curve that it has
    virtual float FlyTo(Vec3 target, Vec3 p1, float scale, float duration, float timeScale);
    virtual float FlyTo(Vec3 target, Vec3 p1, Vec3 p2, float scale, float duration, float timeScale);

 private:
    std::vector<Vec3> m_Path{100};
};
