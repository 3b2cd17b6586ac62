#pragma once

#include "engine/base/Curve.h"
#include "engine/graphics/Mesh.h"

enum class LineCaps : uint8_t { None, Square, Round };
enum class LineJoin : uint8_t { Bevel, Miter, Round };

// A band drawn along points: lightning, the path of an event. It never covers itself at a bend, so that it can be
// transparent. The texture lies along it: u from start to end, v across from the left side to the right one.
class Polyline {
 public:
    std::vector<Vec3> points;
    float startWidth = 1, endWidth = 1;
    LineCaps caps = LineCaps::None;
    LineJoin join = LineJoin::Miter;
    Gradient gradient;          // from start to end

    void AddTo(Mesh& mesh, Rect uv = {0, 0, 1, 1});

    // So many points, spread evenly over its length from the first to the last; for 0 and 1 the last one alone.
    std::vector<Vec3> Spread(int count) const;

 private:
    struct Stop {
        Vec3 position;
        float along;            // 0 to 1
    };
    void FindStops();
    void AddPair(Vec3 left, Vec3 right, float along);
    void AddBend(const Stop& at, Vec2 before, Vec2 after, float room);
    void AddCap(const Stop& at, Vec2 outwards, bool isStart);
    float HalfWidth(float along) const { return (startWidth + (endWidth - startWidth) * along) / 2; }

    std::vector<Stop> stops;
    Mesh* mesh = nullptr;       // while AddTo works
    Rect uv;
    bool isOpen = false;        // the next pair joins the last one
};
