#pragma once

#include <vector>

#include "engine/base/Math.h"

enum class PathKind { Straight, CatmullRom };   // from point to point, or in one smooth curve through all of them

// A way through points, with its length measured so that whoever follows it does not hurry between distant points.
class Path {
 public:
    Path() = default;
    // `resolution`: into how many straight pieces each stretch of a curve is cut to measure it.
    Path(std::vector<Vec3> points, PathKind kind = PathKind::CatmullRom, int resolution = 10);

    Vec3 At(float progress) const;   // 0 to 1 along its length; the origin without points
    float Length() const { return lengths.empty() ? 0 : lengths.back(); }

 private:
    Vec3 PointAt(size_t stretch, float t) const;

    std::vector<Vec3> points;
    std::vector<float> lengths;      // from the start to the end of each piece
    PathKind kind = PathKind::CatmullRom;
    int pieces = 1;                  // of each stretch
};
