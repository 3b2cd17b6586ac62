#pragma once

#include <span>

#include "engine/base/Math.h"

// Points along a curve, for what flies across the screen. Only x and y are set: the points keep their depth.
struct SimpleBezierPath {
    static void GetPath(Vec3 p0, Vec3 p1, Vec3 p2, std::span<Vec3> points);
    static void GetPath(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, std::span<Vec3> points);
    static void CalculateBezierPoint(float t, Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, Vec3& point);
};
