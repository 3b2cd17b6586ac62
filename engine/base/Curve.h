#pragma once

#include <vector>

#include "engine/base/Math.h"

constexpr float kSmoothSlope = 1e9f;

struct CurveKey {
    float time = 0, value = 0;
    // How steeply the curve comes in and goes on. Smooth: as its neighbours lie, which between two keys is a straight line.
    float inSlope = kSmoothSlope, outSlope = kSmoothSlope;
};

// A line that a designer drew: the easing of a flight, the size of a spark over its life.
struct Curve {
    std::vector<CurveKey> keys;   // by time

    Curve() = default;
    Curve(std::vector<CurveKey> keys) : keys(std::move(keys)) {}
    static Curve Straight(float from, float to) { return Curve({{0, from}, {1, to}}); }

    float At(float time) const;   // before the first key its value, after the last one that; 0 without keys
    bool IsEmpty() const { return keys.empty(); }

 private:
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

struct Gradient {
    std::vector<ColorKey> colorKeys;   // by time
    std::vector<AlphaKey> alphaKeys;
    GradientMode mode = GradientMode::Blend;

    Gradient() = default;
    Gradient(Color from, Color to) : colorKeys{{from, 0}, {to, 1}}, alphaKeys{{from.a, 0}, {to.a, 1}} {}

    Color At(float time) const;        // white and opaque where it has no keys
    bool IsEmpty() const { return colorKeys.empty() && alphaKeys.empty(); }
};
