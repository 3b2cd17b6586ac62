#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Tween.h"
#include "engine/assets/Asset.h"

class SpriteRenderer;
class UIGraphic;
class UIGroup;

// Flights that a designer drew: a chest that swings up to its place, a parrot with a present.
namespace CustomTween {

struct GlidexCurve {
    Curve curve;
    void DOPlay(float time, const std::function<void(float)>& set) const { set(curve.At(time)); }
};

struct GlidexCurveSet {
    Curve curveX, curveY, curveZ;
    void DOPlay(float time, const std::function<void(Vec3)>& set) const { set({curveX.At(time), curveY.At(time), curveZ.At(time)}); }
};

// Each key is a point of the way: how far along the straight line, and how far to its side as a part of that line.
struct GlidexMoveCurveSet {
    Curve curve;
    void BuildPathByAnimationCurves(Vec3 start, Vec3 end, std::vector<Vec3>& points) const;
};

struct GlidexAnimationSet {
    std::string id;
    float duration = 1, delay = 0;
    PathKind pathType = PathKind::CatmullRom;
    Curve easeCurve;
    GlidexCurveSet scale, rotation;   // without keys 0: a flight that keeps its size says so
    GlidexMoveCurveSet move;
    GlidexCurve alpha;

    Tween DOPlay(SceneObject* target, Vec3 start, Vec3 end, UIGraphic* graphic, UIGroup* group, SpriteRenderer* renderer) const;
    // Size, turn and transparency along a movement that somebody else made.
    Tween DOPlay(Tween tween, SceneObject* target, UIGraphic* graphic, UIGroup* group, SpriteRenderer* renderer) const;
};

class GlidexHelper : public Asset {
 public:
    std::vector<GlidexAnimationSet> sets;

    // None when no set has this id: nothing moves then.
    Tween Play(SceneObject* target, Vec3 start, Vec3 end, std::string_view id, UIGraphic* graphic = nullptr, UIGroup* group = nullptr,
               SpriteRenderer* renderer = nullptr) const;
};

}   // namespace CustomTween
