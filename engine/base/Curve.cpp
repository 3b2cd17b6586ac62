#include "engine/base/Curve.h"

#include "engine/base/Describe.h"

DESCRIBE(CurveKey) {
    type.Field("time", &CurveKey::time);
    type.Field("value", &CurveKey::value);
    type.Field("inSlope", &CurveKey::inSlope);
    type.Field("outSlope", &CurveKey::outSlope);
}
DESCRIBE(Curve) { type.Field("keys", &Curve::keys); }
DESCRIBE(ColorKey) {
    type.Field("color", &ColorKey::color);
    type.Field("time", &ColorKey::time);
}
DESCRIBE(AlphaKey) {
    type.Field("alpha", &AlphaKey::alpha);
    type.Field("time", &AlphaKey::time);
}
DESCRIBE(GradientMode) {
    type.Value("Blend", GradientMode::Blend);
    type.Value("Fixed", GradientMode::Fixed);
}
DESCRIBE(Gradient) {
    type.Field("colorKeys", &Gradient::colorKeys);
    type.Field("alphaKeys", &Gradient::alphaKeys);
    type.Field("mode", &Gradient::mode);
}

float Curve::SmoothSlopeAt(size_t key) const {
    const CurveKey& before = keys[key > 0 ? key - 1 : key];
    const CurveKey& after = keys[key + 1 < keys.size() ? key + 1 : key];
    float time = after.time - before.time;
    return time > 0 ? (after.value - before.value) / time : 0;
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    if (!(time > keys.front().time)) return keys.front().value;
    if (time >= keys.back().time) return keys.back().value;
    size_t next = 1;
    while (keys[next].time <= time) ++next;
    const CurveKey &a = keys[next - 1], &b = keys[next];
    float length = b.time - a.time, t = (time - a.time) / length;
    float leaving = (a.outSlope == kSmoothSlope ? SmoothSlopeAt(next - 1) : a.outSlope) * length;
    float coming = (b.inSlope == kSmoothSlope ? SmoothSlopeAt(next) : b.inSlope) * length;
    float t2 = t * t, t3 = t2 * t;
    return a.value * (2 * t3 - 3 * t2 + 1) + leaving * (t3 - 2 * t2 + t) + b.value * (3 * t2 - 2 * t3) + coming * (t3 - t2);
}

// The keys around a time, and how far it lies between them.
template <class Key, class Mix>
static void Between(const std::vector<Key>& keys, GradientMode mode, float time, Mix&& mix) {
    if (keys.empty()) return;
    size_t next = 0;
    while (next < keys.size() && keys[next].time < time) ++next;
    if (next == keys.size()) return mix(keys.back(), keys.back(), 0);
    if (next == 0 || mode == GradientMode::Fixed) return mix(keys[next], keys[next], 0);
    const Key &a = keys[next - 1], &b = keys[next];
    mix(a, b, (time - a.time) / (b.time - a.time));
}

Color Gradient::At(float time) const {
    Color color;
    Between(colorKeys, mode, time, [&](auto& a, auto& b, float t) { color = Lerp(a.color, b.color, t); });
    color.a = 1;
    Between(alphaKeys, mode, time, [&](auto& a, auto& b, float t) { color.a = Lerp(a.alpha, b.alpha, t); });
    return color;
}
