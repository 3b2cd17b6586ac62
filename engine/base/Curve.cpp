/*
 * Turns a time into a number for curves, or a colour for gradients, by blending between keys, and
 * gives both their form in content. Reading sorts a curve's keys and settles their slopes;
 * evaluation then brings the time into the span of the keys, finds the two around it and mixes
 * them. Smooth and held slopes are marker values kept in the slope fields and resolved only on
 * evaluation, which relies on keys in order of time.
 */
#include "engine/base/Curve.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(CurveKey) {
    type.Fields<&CurveKey::time, &CurveKey::value, &CurveKey::inSlope, &CurveKey::outSlope>();
}
// A shape is not stored in the curve: SetShape turns it into slopes, and only those are written
// back.
DESCRIBE(CurveShape) {
    type.Value("Smooth", CurveShape::Smooth);
    type.Value("Linear", CurveShape::Linear);
    type.Value("Constant", CurveShape::Constant);
}
// WriteCurve puts out the number of the value, so renumbering these would change what written
// curves mean.
DESCRIBE(CurveEnds) {
    type.Value("Hold", CurveEnds::Hold);
    type.Value("Repeat", CurveEnds::Repeat);
    type.Value("PingPong", CurveEnds::PingPong);
}
DESCRIBE(Curve) {
    type.Fields<&Curve::keys, &Curve::ends>();
}
DESCRIBE(ColorKey) {
    type.Fields<&ColorKey::color, &ColorKey::time>();
}
DESCRIBE(AlphaKey) {
    type.Fields<&AlphaKey::alpha, &AlphaKey::time>();
}
DESCRIBE(GradientMode) {
    type.Value("Blend", GradientMode::Blend);
    type.Value("Fixed", GradientMode::Fixed);
}
DESCRIBE(Gradient) {
    type.Fields<&Gradient::colorKeys, &Gradient::alphaKeys, &Gradient::mode>();
}

// Two keys at the same time give 0 instead of a division by zero.
static float Slope(const CurveKey& from, const CurveKey& to) {
    return to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
}

Curve::Curve(std::vector<CurveKey> keys, CurveShape shape) : keys(std::move(keys)) {
    if (shape != CurveShape::Smooth) SetShape(shape);
}
Curve Curve::Straight(float from, float to) { return Curve({{0, from}, {1, to}}); }

// Replaces every slope, so keys must already be in order. The first key's inSlope and the last
// one's outSlope have no neighbour and become smooth; At never uses them.
void Curve::SetShape(CurveShape shape) {
    for (size_t i = 0; i < keys.size(); ++i) {
        bool linear = shape == CurveShape::Linear;
        keys[i].inSlope = linear && i > 0 ? Slope(keys[i - 1], keys[i]) : kSmoothSlope;
        keys[i].outSlope = linear && i + 1 < keys.size() ? Slope(keys[i], keys[i + 1]) : kSmoothSlope;
        if (shape == CurveShape::Constant) keys[i].outSlope = kHeldSlope;
    }
}

// Flat on a peak and nearer to the gentler side elsewhere: so it stays between its keys.
float Curve::SmoothSlopeAt(size_t key) const {
    if (keys.size() < 2) return 0;
    if (key == 0) return Slope(keys[0], keys[1]);
    float before = Slope(keys[key - 1], keys[key]);
    if (key + 1 == keys.size()) return before;
    float after = Slope(keys[key], keys[key + 1]);
    // The harmonic mean: slopes 1 and 3 give 1.5, not 2. Opposite signs or a flat side give 0,
    // which also keeps the divisor from being zero.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

static float Inside(const Curve& curve, float time) {
    float start = curve.keys.front().time, length = curve.keys.back().time - start;
    if (curve.ends == CurveEnds::Hold || length <= 0 || (time >= start && time <= start + length)) return time;
    // With keys from 0 to 2, time 2.5 is 1.25 rounds: Repeat gives 0.5, PingPong runs backwards in
    // odd rounds and gives 1.5. Rounding down keeps the part positive for times before the start
    // too.
    float rounds = (time - start) / length, round = std::floor(rounds), part = rounds - round;
    bool back = curve.ends == CurveEnds::PingPong && std::fmod(std::abs(round), 2.f) == 1;
    return start + (back ? 1 - part : part) * length;
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    time = Inside(*this, time);
    if (!(time > keys.front().time)) return keys.front().value;   // no number at all also gives the first
    if (time >= keys.back().time) return keys.back().value;
    // The search needs no bound, because the time is now below the last key's. Of several keys at
    // one time it passes all, so the value jumps there and the length below is above zero.
    size_t next = 1;
    while (keys[next].time <= time) ++next;
    const CurveKey &a = keys[next - 1], &b = keys[next];
    if (a.outSlope == kHeldSlope) return a.value;
    float length = b.time - a.time, t = (time - a.time) / length;
    // Slopes are per unit of time, while t runs from 0 to 1 between the keys; hence the factor of
    // length.
    float leaving = (a.outSlope == kSmoothSlope ? SmoothSlopeAt(next - 1) : a.outSlope) * length;
    float coming = (std::abs(b.inSlope) >= kSmoothSlope ? SmoothSlopeAt(next) : b.inSlope) * length;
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
    // Fixed takes the key ahead: with keys at 0, 0.5 and 1, time 0.3 gives the one at 0.5.
    if (next == 0 || mode == GradientMode::Fixed) return mix(keys[next], keys[next], 0);
    const Key &a = keys[next - 1], &b = keys[next];
    mix(a, b, (time - a.time) / (b.time - a.time));
}

Gradient::Gradient(Color from, Color to) : colorKeys{{from, 0}, {to, 1}}, alphaKeys{{from.a, 0}, {to.a, 1}} {}

Color Gradient::At(float time) const {
    Color color;
    Between(colorKeys, mode, time, [&](auto& a, auto& b, float t) { color = Lerp(a.color, b.color, t); });
    // Drops the alpha mixed from the colour keys; without alpha keys the result is opaque.
    color.a = 1;
    Between(alphaKeys, mode, time, [&](auto& a, auto& b, float t) { color.a = Lerp(a.alpha, b.alpha, t); });
    return color;
}

// --- how content writes them

static float ReadSlope(const Json& json, Reading& reading) {
    if (!json.IsText()) return json.AsFloat();
    if (json.Text() == "held") return kHeldSlope;
    if (json.Text() != "smooth") reading.Report(json.line, "a slope is a number, \"smooth\" or \"held\", not '" + json.Text() + "'");
    return kSmoothSlope;
}

static CurveKey ReadKey(const Json& json, Reading& reading) {
    CurveKey key;
    if (json.IsObject()) {
        key.time = json["time"].AsFloat();
        key.value = json["value"].AsFloat();
        if (json.Has("inSlope")) key.inSlope = ReadSlope(json["inSlope"], reading);
        if (json.Has("outSlope")) key.outSlope = ReadSlope(json["outSlope"], reading);
        return key;
    }
    if (!json.IsList() || json.Size() < 2 || json.Size() > 4)
        reading.Report(json.line, "a key of a curve is [time, value], with one or two slopes at will");
    key.time = json[0].AsFloat();
    key.value = json[1].AsFloat();
    // A single slope serves both sides; a fourth item then replaces the outgoing one, so [0, 1, 2,
    // "held"] arrives with slope 2 and holds.
    if (json.Size() > 2) key.inSlope = key.outSlope = ReadSlope(json[2], reading);
    if (json.Size() > 3) key.outSlope = ReadSlope(json[3], reading);
    return key;
}

static void ReadCurve(const Json& json, void* value, Reading& reading) {
    Curve& curve = *static_cast<Curve*>(value);
    // None leaves the curve as it was; anything else first empties it.
    if (json.IsNone()) return;
    curve = {};
    // One key gives the same value at all times.
    if (json.IsNumber()) return curve.keys.push_back({0, json.AsFloat()});
    if (!json.IsList() && !json.IsObject()) return reading.Report(json.line, "'" + json.name + "' must be a curve: a number or a list of keys");
    for (const Json& key : json.IsList() ? json : json["keys"]) curve.keys.push_back(ReadKey(key, reading));
    // Must come before SetShape, which takes slopes from neighbours. Being stable, it keeps the
    // written order of keys at the same time, and so the direction of a jump.
    std::stable_sort(curve.keys.begin(), curve.keys.end(), [](const CurveKey& a, const CurveKey& b) { return a.time < b.time; });
    if (json.Has("ends")) CodecOf<CurveEnds>().read(json["ends"], &curve.ends, reading);
    CurveShape shape = CurveShape::Smooth;
    if (json.Has("shape")) CodecOf<CurveShape>().read(json["shape"], &shape, reading);
    // A smooth shape is skipped because SetShape would wipe the slopes written with the keys.
    if (shape != CurveShape::Smooth) curve.SetShape(shape);
}

static void AppendSlope(std::string& out, float slope) {
    out += ',';
    if (slope == kSmoothSlope) out += "\"smooth\"";
    else if (slope == kHeldSlope) out += "\"held\"";
    else AppendJsonNumber(out, slope);
}

static void WriteCurve(const void* value, std::string& out, Writing&) {
    const Curve& curve = *static_cast<const Curve*>(value);
    out += "{\"keys\":[";
    for (const CurveKey& key : curve.keys) {
        if (&key != &curve.keys.front()) out += ',';
        out += '[';
        AppendJsonNumber(out, key.time);
        out += ',';
        AppendJsonNumber(out, key.value);
        // Both slopes or neither: reading the short form back relies on a new CurveKey having
        // smooth slopes.
        if (key.inSlope != kSmoothSlope || key.outSlope != kSmoothSlope) {
            AppendSlope(out, key.inSlope);
            AppendSlope(out, key.outSlope);
        }
        out += ']';
    }
    out += "],\"ends\":" + std::to_string(static_cast<int>(curve.ends)) + "}";
}

Codec ValueCodec<Curve>::Make() {
    Codec codec;
    codec.record = [] { return FindType(typeid(Curve)); };
    codec.read = ReadCurve;
    codec.write = WriteCurve;
    return codec;
}

// A plain list of colours is spread evenly from 0 to 1: three lie at 0, 0.5 and 1, a single one at
// 0. Each alpha gets its own key, since At ignores the alpha in colour keys.
static void ReadGradient(const Json& json, void* value, Reading& reading) {
    if (!json.IsList()) return ReadFields(*FindType(typeid(Gradient)), value, json, reading);
    Gradient& gradient = *static_cast<Gradient*>(value);
    gradient = {};
    for (size_t i = 0; i < json.Size(); ++i) {
        Color color;
        CodecOf<Color>().read(json[i], &color, reading);
        float time = json.Size() > 1 ? static_cast<float>(i) / static_cast<float>(json.Size() - 1) : 0;
        gradient.colorKeys.push_back({color, time});
        gradient.alphaKeys.push_back({color.a, time});
    }
}

Codec ValueCodec<Gradient>::Make() {
    Codec codec;
    codec.record = [] { return FindType(typeid(Gradient)); };
    codec.read = ReadGradient;
    codec.write = [](const void* value, std::string& out, Writing& writing) {
        WriteFields(*FindType(typeid(Gradient)), value, out, writing);
    };
    return codec;
}
