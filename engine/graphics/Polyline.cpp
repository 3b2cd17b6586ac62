/*
 * Turns a row of points into a strip of triangles with bends and caps, and can also divide its
 * length evenly. AddTo lets FindStops choose the stops, then walks them from the start cap over
 * the bends to the end cap. Each step ends in AddPair, which ties a left and a right point to the
 * pair before. `mesh`, `uv` and `isOpen` are set anew for each walk, before the first cap.
 */
#include "engine/graphics/Polyline.h"

static Vec2 LeftOf(Vec2 way) { return {-way.y, way.x}; }

static float LengthOf(const std::vector<Vec3>& points) {
    float length = 0;
    for (size_t i = 1; i < points.size(); ++i) length += Distance(points[i - 1], points[i]);
    return length;
}

// The points that differ, and one more wherever the gradient has a key.
void Polyline::FindStops() {
    stops.clear();
    constexpr float kApart = 1e-4f;   // between stops that are nearer no direction could be told
    float total = LengthOf(points), length = 0;
    if (total <= 0) return;
    stops.push_back({points[0], 0});
    for (size_t i = 1; i < points.size(); ++i) {
        float step = Distance(points[i - 1], points[i]);
        if (step <= kSamePlace) continue;
        float from = length / total, to = std::min((length + step) / total, 1.f);
        size_t first = stops.size();
        // Adds a stop only if the key lies inside this segment. With points at 0, 4 and 10, a key
        // at 0.5 falls into the second one, from 0.4 to 1, and lands a sixth of the way along it,
        // at 5.
        auto addKey = [&](float time) {
            for (float at : {time, time + 0.001f}) {   // the second one for a colour that ends there
                if (at > from + kApart && at < to - kApart) stops.push_back({Lerp(points[i - 1], points[i], (at - from) / (to - from)), at});
                if (gradient.mode == GradientMode::Blend) break;
            }
        };
        for (const ColorKey& key : gradient.colorKeys) addKey(key.time);
        for (const AlphaKey& key : gradient.alphaKeys) addKey(key.time);
        // Colour keys were added before alpha keys, but the strip needs its stops in order along
        // the line.
        std::sort(stops.begin() + static_cast<std::ptrdiff_t>(first), stops.end(), [](auto& a, auto& b) { return a.along < b.along; });
        stops.push_back({points[i], to});
        length += step;
    }
}

void Polyline::AddPair(Vec3 left, Vec3 right, float along) {
    Color32 color = gradient.At(along);
    auto first = static_cast<uint32_t>(mesh->vertices.size());
    float u = uv.x + uv.width * along;
    mesh->vertices.push_back({left, {u, uv.y}, {along, 0}, color});
    mesh->vertices.push_back({right, {u, uv.Top()}, {along, 1}, color});
    // first - 2 and first - 1 are the pair before, so nothing else may add vertices to the mesh
    // during the walk.
    if (isOpen) mesh->triangles.insert(mesh->triangles.end(), {first - 2, first, first + 1, first - 2, first + 1, first - 1});
    isOpen = true;
}

// The inner side of a bend has one point, the outer side one (miter) or several.
void Polyline::AddBend(const Stop& at, Vec2 before, Vec2 after, float room) {
    float half = HalfWidth(at.along);
    Vec2 a = LeftOf(before), b = LeftOf(after), middle = (a + b).Normalized();
    // The cosine of half the bend: 1 for straight on, about 0.71 for a right angle, where a miter
    // reaches 1.41 half widths. From about 133 degrees it would pass 2.5 and is cut off flat
    // instead.
    float slope = Dot(middle, b);
    if (slope > 0.9999f) return AddPair(at.position + Vec3(a * half), at.position - Vec3(a * half), at.along);

    constexpr float kLongestMiter = 2.5f;
    bool turnsLeft = Dot(a, after) > 0;
    float side = turnsLeft ? -1.f : 1.f;   // of the outer edge
    float reach = slope > 0.01f ? half / slope : 1e9f;
    // Limited by the shorter neighbour, as the inner point of a sharp bend would otherwise shoot
    // far past that segment's end.
    Vec3 inner = at.position - Vec3(middle * (side * std::min(reach, std::hypot(half, room))));
    auto add = [&](Vec2 outwards) {
        Vec3 outer = at.position + Vec3(outwards * side);
        AddPair(turnsLeft ? inner : outer, turnsLeft ? outer : inner, at.along);
    };
    if (join == LineJoin::Miter && reach < half * kLongestMiter) return add(middle * reach);
    int steps = join == LineJoin::Round ? 6 : 1;
    float angle = std::atan2(a.x * b.y - a.y * b.x, Dot(a, b));
    // Swings the outer edge from the old direction to the new while the inner point stays: a round
    // right angle gives seven pairs, 15 degrees apart.
    for (int i = 0; i <= steps; ++i) {
        float turn = angle * i / steps, c = std::cos(turn), s = std::sin(turn);
        add(Vec2{a.x * c - a.y * s, a.x * s + a.y * c} * half);
    }
}

void Polyline::AddCap(const Stop& at, Vec2 outwards, bool isStart) {
    float half = HalfWidth(at.along);
    // At the start `outwards` points against the line, so left is flipped to keep both edges on
    // their sides.
    Vec2 left = LeftOf(outwards) * (isStart ? -1.f : 1.f);
    auto add = [&](float away, float wide) {
        Vec3 middle = at.position + Vec3(outwards * (half * away)), edge = left * (half * wide);
        AddPair(middle + edge, middle - edge, at.along);
    };
    int steps = caps == LineCaps::Round ? 6 : caps == LineCaps::Square ? 1
                                                                       : 0;
    for (int i = 0; i <= steps; ++i) {
        // The start cap goes from its tip to the line and the end cap from the line to its tip, so
        // that the pairs follow one direction.
        float t = steps ? static_cast<float>(isStart ? steps - i : i) / steps : 0;
        if (caps == LineCaps::Round) add(std::sin(t * kPi / 2), std::cos(t * kPi / 2));
        else add(t, 1);
    }
}

void Polyline::AddTo(Mesh& into, Rect wantedUV) {
    FindStops();
    if (stops.size() < 2) return;
    mesh = &into;
    uv = wantedUV;
    isOpen = false;
    auto way = [this](size_t i) { return Vec2(stops[i + 1].position - stops[i].position); };
    AddCap(stops.front(), -way(0).Normalized(), true);
    for (size_t i = 1; i + 1 < stops.size(); ++i) {
        Vec2 before = way(i - 1), after = way(i);
        AddBend(stops[i], before.Normalized(), after.Normalized(), std::min(before.Length(), after.Length()));
    }
    AddCap(stops.back(), way(stops.size() - 2).Normalized(), false);
}

std::vector<Vec3> Polyline::Spread(int count) const {
    if (points.empty()) return {};
    if (count < 2) return {points.back()};
    std::vector<Vec3> spread{points.front()};
    float total = LengthOf(points), passed = 0;
    size_t next = 1;
    for (int k = 1; k + 1 < count; ++k) {
        float wanted = total * k / (count - 1);
        // `wanted` only grows, so one walk along the points is enough. For 3 out of points at 0, 4
        // and 10 it is 5: 4 are passed, and a sixth of the next 6 is left to go.
        while (next + 1 < points.size() && passed + Distance(points[next - 1], points[next]) < wanted)
            passed += Distance(points[next - 1], points[next]), ++next;
        if (next >= points.size()) break;
        float step = Distance(points[next - 1], points[next]);
        spread.push_back(Lerp(points[next - 1], points[next], step > 0 ? (wanted - passed) / step : 0));
    }
    // Adds copies only when there is a single point; otherwise count - 1 are there already.
    spread.resize(static_cast<size_t>(count) - 1, points.back());
    spread.push_back(points.back());
    return spread;
}
