#pragma once

#include <cstdint>
#include <vector>

#include "engine/platform/GraphicsDevice.h"

class Sprite;

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> triangles;   // three vertices each

    void Clear() { vertices.clear(), triangles.clear(); }
    // A quad of four vertices that are there already: lower left, upper left, upper right, lower right.
    void JoinQuad(uint32_t first);
};

enum class FillMethod : uint8_t { Horizontal, Vertical, Radial90, Radial180, Radial360 };
// Where a fill begins. Horizontal and Vertical take a side, Radial90 a corner to turn about, Radial180 the middle of a
// side to turn about, Radial360 the side that the hand points at first.
enum class FillOrigin : uint8_t { Bottom, Left, Top, Right, LowerLeft, UpperLeft, UpperRight, LowerRight };
struct Fill {
    FillMethod method = FillMethod::Radial360;
    FillOrigin origin = FillOrigin::Top;
    bool clockwise = true;
    float amount = 1;
};
enum class SliceCenter : uint8_t { Filled, Empty };

// The shapes in which a picture fills a rectangle. Each adds to the mesh; every quad has four vertices of its own, in
// the order of JoinQuad. `sprite` may be none: then the area is plain.
class PictureMesh {
 public:
    PictureMesh(Mesh& mesh, Rect area, const Sprite* sprite, Color32 color);

    void Simple();
    // Corners keep their size, `unitsPerPixel` for each pixel of the sprite; all shrink when there is no room. Always
    // the same cells, column by column from the lower left, even where a border is 0 wide: 9, or 8 without the centre.
    void Sliced(float unitsPerPixel, SliceCenter center = SliceCenter::Filled);
    void Tiled(float unitsPerPixel);
    void Filled(const Fill& fill);

 private:
    void AddQuad(Rect part);              // in parts of the area
    void AddQuad(Rect part, Rect ofSprite);
    void AddCorner(Vec2 part, Vec2 ofSprite);
    void AddCorner(Vec2 part) { AddCorner(part, part); }

    Mesh& mesh;
    Rect area, uv;
    const Sprite* sprite;
    Color32 color;
};
