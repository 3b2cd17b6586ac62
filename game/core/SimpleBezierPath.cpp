#include "game/core/SimpleBezierPath.h"

template <class At>
static void Fill(std::span<Vec3> points, At&& at) {
    for (size_t i = 0; i < points.size(); ++i) at(points.size() > 1 ? static_cast<float>(i) / static_cast<float>(points.size() - 1) : 0, points[i]);
}

static void Set(Vec3& point, Vec3 at) { point = {at.x, at.y, point.z}; }

void SimpleBezierPath::GetPath(Vec3 p0, Vec3 p1, Vec3 p2, std::span<Vec3> points) {
    Fill(points, [&](float t, Vec3& point) {
        float u = 1 - t;
        Set(point, p0 * (u * u) + p1 * (2 * t * u) + p2 * (t * t));
    });
}

void SimpleBezierPath::GetPath(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, std::span<Vec3> points) {
    Fill(points, [&](float t, Vec3& point) { CalculateBezierPoint(t, p0, p1, p2, p3, point); });
}

void SimpleBezierPath::CalculateBezierPoint(float t, Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, Vec3& point) {
    float u = 1 - t;
    Set(point, p0 * (u * u * u) + p1 * (3 * t * u * u) + p2 * (3 * t * t * u) + p3 * (t * t * t));
}
