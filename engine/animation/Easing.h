#pragma once

#include <cstdint>
#include <utility>

#include "engine/base/Curve.h"

// How a movement is spread over its time. Where nobody says otherwise it starts fast and comes softly to rest.
// Content writes a name or a curve: "easing": "OutBack", "easing": [[0, 0], [0.6, 1.1], [1, 1]].
class Easing {
 public:
    // In starts gently, Out ends gently, InOut does both. Quad is the softest power, Quint the hardest; Back swings a
    // little beyond, Elastic again and again, Bounce falls and springs up.
    enum Kind : uint8_t {
        Linear,
        InQuad, OutQuad, InOutQuad,
        InCubic, OutCubic, InOutCubic,
        InQuart, OutQuart, InOutQuart,
        InQuint, OutQuint, InOutQuint,
        InSine, OutSine, InOutSine,
        InExpo, OutExpo, InOutExpo,
        InCirc, OutCirc, InOutCirc,
        InBack, OutBack, InOutBack,
        InElastic, OutElastic, InOutElastic,
        InBounce, OutBounce, InOutBounce,
        Authored
    };

    Easing(Kind kind = OutQuad) : kind(kind) {}
    Easing(Curve curve) : kind(curve.IsEmpty() ? Linear : Authored), curve(std::move(curve)) {}

    // From 0 at the start to 1 at the end, and beyond them in between for those that swing.
    float At(float time) const;

    Kind GetKind() const { return kind; }
    const Curve& GetCurve() const { return curve; }   // empty unless it is an authored one

 private:
    Kind kind;
    Curve curve;
};

template <>
struct ValueCodec<Easing, void> {
    static Codec Make();
};
