#pragma once

#include <vector>

#include "engine/base/Math.h"

struct Codec;
template <class V, class>
struct ValueCodec;

// How steeply a curve comes into a key and goes on from it. Smooth: as its neighbours lie, without swinging past a
// peak; between two keys that is a straight line. Held: the value stays until the next key.
constexpr float kSmoothSlope = 1e9f;
constexpr float kHeldSlope = -1e9f;

struct CurveKey {
    float time = 0, value = 0;
    float inSlope = kSmoothSlope, outSlope = kSmoothSlope;
};

enum class CurveShape { Smooth, Linear, Constant };
enum class CurveEnds { Hold, Repeat, PingPong };   // what lies before the first key and after the last

// A line that a designer drew: the easing of a flight, the size of a spark over its life. Content writes a number, or
// keys as [time, value], [time, value, slope] or [time, value, slope in, slope out]:
//   "curve": [[0, 0], [0.3, 1.2], [1, 1]]
//   "curve": {"shape": "Linear", "ends": "Repeat", "keys": [[0, 0], [1, 1]]}
struct Curve {
    std::vector<CurveKey> keys;   // by time
    CurveEnds ends = CurveEnds::Hold;

    Curve() = default;
    Curve(std::vector<CurveKey> keys, CurveShape shape = CurveShape::Smooth);
    static Curve Straight(float from, float to);

    float At(float time) const;   // 0 without keys
    bool IsEmpty() const { return keys.empty(); }
    void SetShape(CurveShape shape);
    float SmoothSlopeAt(size_t key) const;
};

struct ColorKey {
    Color color;                  // its alpha does not count
    float time = 0;
    bool operator==(const ColorKey&) const = default;
};
struct AlphaKey {
    float alpha = 1, time = 0;
    bool operator==(const AlphaKey&) const = default;
};
enum class GradientMode { Blend, Fixed };   // Fixed: each colour reaches up to its key

// Content may also write the colours alone, evenly spread: ["#FF9424", "#FF942400"].
struct Gradient {
    std::vector<ColorKey> colorKeys;   // by time
    std::vector<AlphaKey> alphaKeys;
    GradientMode mode = GradientMode::Blend;

    Gradient() = default;
    Gradient(Color from, Color to);

    Color At(float time) const;        // white and opaque where it has no keys
    bool IsEmpty() const { return colorKeys.empty() && alphaKeys.empty(); }
};

template <>
struct ValueCodec<Curve, void> {
    static Codec Make();
};
template <>
struct ValueCodec<Gradient, void> {
    static Codec Make();
};
