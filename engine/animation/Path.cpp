/*
 * Measures a path once, when it is made, and then finds points by distance travelled. The
 * constructor adds up the lengths of short pieces; At searches these sums and has PointAt work out
 * the place within a stretch.
 */
#include "engine/animation/Path.h"

#include "engine/base/Describe.h"

DESCRIBE(PathKind) {
    type.Value("Straight", PathKind::Straight);
    type.Value("CatmullRom", PathKind::CatmullRom);
}

Path::Path(std::vector<Vec3> given, PathKind kind, int resolution)
    : points(std::move(given)), kind(kind), pieces(kind == PathKind::Straight ? 1 : std::max(resolution, 1)) {
    // Without a stretch `lengths` stays empty, by which At knows to return the single point or the
    // origin.
    if (points.size() < 2) return;
    lengths.reserve((points.size() - 1) * static_cast<size_t>(pieces));
    float length = 0;
    Vec3 last = points[0];
    for (size_t stretch = 0; stretch + 1 < points.size(); ++stretch)
        for (int piece = 1; piece <= pieces; ++piece) {
            Vec3 next = PointAt(stretch, static_cast<float>(piece) / static_cast<float>(pieces));
            length += Distance(last, next);
            lengths.push_back(length);
            last = next;
        }
}

Vec3 Path::PointAt(size_t stretch, float t) const {
    Vec3 b = points[stretch], c = points[stretch + 1];
    if (t >= 1) return c;
    if (kind == PathKind::Straight) return b + (c - b) * t;
    // Beyond the ends the curve goes on as it came.
    Vec3 a = stretch > 0 ? points[stretch - 1] : b * 2 - c;
    Vec3 d = stretch + 2 < points.size() ? points[stretch + 2] : c * 2 - b;
    return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5f;
}

Vec3 Path::At(float progress) const {
    if (lengths.empty()) return points.empty() ? Vec3{} : points[0];
    if (progress >= 1) return points.back();
    float way = std::max(progress, 0.f) * Length();
    // The first sum beyond `way`, so pieces of no length are skipped and the division below is
    // never by zero. Straight points at x = 0, 1 and 4 have sums 1 and 4: progress 0.5 is way 2,
    // in piece 1, t = 1/3, which gives x = 2.
    auto end = std::upper_bound(lengths.begin(), lengths.end(), way);
    if (end == lengths.end()) return points.back();   // a path of no length
    auto piece = static_cast<size_t>(end - lengths.begin());
    float start = piece > 0 ? lengths[piece - 1] : 0;
    float t = (way - start) / (*end - start);
    auto each = static_cast<size_t>(pieces);
    return PointAt(piece / each, (static_cast<float>(piece % each) + t) / static_cast<float>(pieces));
}
