/*
 * Appends a picture's vertices and triangles to the caller's mesh and leaves what is there
 * already. The shapes are worked out in parts of the area, from 0 to 1 on both axes; AddQuad and
 * AddCorner turn those parts into positions and, separately, into texture coordinates. Sliced,
 * Tiled and Filled fall back on Simple where there is nothing to cut, repeat or hide. Triangles
 * count vertices from the start of the whole mesh.
 */
#include "engine/graphics/Mesh.h"

#include "engine/graphics/Sprite.h"

void Mesh::JoinQuad(uint32_t first) {
    for (uint32_t corner : {0, 1, 2, 0, 2, 3}) triangles.push_back(first + corner);
}

PictureMesh::PictureMesh(Mesh& mesh, Rect area, const Sprite* sprite, Color32 color)
    : mesh(mesh), area(area), uv(sprite ? sprite->OuterUV() : Rect{0, 0, 1, 1}), sprite(sprite), color(color) {}

void PictureMesh::AddCorner(Vec2 part, Vec2 ofSprite) {
    mesh.vertices.push_back({{area.x + part.x * area.width, area.y + part.y * area.height},
                             {uv.x + ofSprite.x * uv.width, uv.y + ofSprite.y * uv.height},
                             part,
                             color});
}

void PictureMesh::AddQuad(Rect part, Rect ofSprite) {
    auto first = static_cast<uint32_t>(mesh.vertices.size());
    AddCorner({part.x, part.y}, {ofSprite.x, ofSprite.y});
    AddCorner({part.x, part.Top()}, {ofSprite.x, ofSprite.Top()});
    AddCorner({part.Right(), part.Top()}, {ofSprite.Right(), ofSprite.Top()});
    AddCorner({part.Right(), part.y}, {ofSprite.Right(), ofSprite.y});
    mesh.JoinQuad(first);
}
void PictureMesh::AddQuad(Rect part) { AddQuad(part, part); }

void PictureMesh::Simple() { AddQuad({0, 0, 1, 1}); }

struct Cuts {
    float area[4], sprite[4];   // in parts of each
};
// Finds the border lines along one axis, in the area and in the sprite. Borders of 10 and 10 in 40
// pixels, at 1 unit a pixel, cut an area of 100 at 0.1 and 0.9 and the sprite at 0.25 and 0.75. In
// an area of 10 only half a unit a pixel fits, so both cuts meet at 0.5.
static Cuts CutsOf(float low, float high, float pixels, float size, float unitsPerPixel) {
    float fitting = low + high > 0 ? size / (low + high) : unitsPerPixel;
    float scale = size > 0 ? std::min(unitsPerPixel, fitting) / size : 0;
    return {{0, low * scale, 1 - high * scale, 1}, {0, low / pixels, 1 - high / pixels, 1}};
}

void PictureMesh::Sliced(float unitsPerPixel, SliceCenter center) {
    if (!sprite || sprite->border.IsNone()) return Simple();
    const SpriteBorder& border = sprite->border;
    Cuts x = CutsOf(border.left, border.right, sprite->rect.width, area.width, unitsPerPixel);
    Cuts y = CutsOf(border.bottom, border.top, sprite->rect.height, area.height, unitsPerPixel);
    for (int column = 0; column < 3; ++column)
        for (int row = 0; row < 3; ++row) {
            if (column == 1 && row == 1 && center == SliceCenter::Empty) continue;
            auto cell = [&](const float* xs, const float* ys) {
                return Rect{xs[column], ys[row], xs[column + 1] - xs[column], ys[row + 1] - ys[row]};
            };
            AddQuad(cell(x.area, y.area), cell(x.sprite, y.sprite));
        }
}

void PictureMesh::Tiled(float unitsPerPixel) {
    constexpr float kMostTiles = 100;   // in each direction; more are no pattern any more
    if (!sprite || area.width <= 0 || area.height <= 0) return Simple();
    Vec2 tile{sprite->rect.width * unitsPerPixel / area.width, sprite->rect.height * unitsPerPixel / area.height};
    // The lower limit also keeps the loops moving when the sprite has no size.
    tile = {std::max(tile.x, 1 / kMostTiles), std::max(tile.y, 1 / kMostTiles)};
    // Ends just short of 1, so that rounding adds no sliver. Tiles 0.4 wide begin at 0, 0.4 and
    // 0.8; the last is cut to 0.2 and shows the left half of the sprite.
    for (float y = 0; y < 0.9999f; y += tile.y)
        for (float x = 0; x < 0.9999f; x += tile.x) {
            Vec2 shown{std::min(tile.x, 1 - x), std::min(tile.y, 1 - y)};
            AddQuad({x, y, shown.x, shown.y}, {0, 0, shown.x / tile.x, shown.y / tile.y});
        }
}

// A hand turns about a point of the picture; what it has swept is a fan of triangles up to the rim.
void PictureMesh::Filled(const Fill& fill) {
    float amount = Clamp01(fill.amount);
    if (amount == 0) return;
    if (amount == 1) return Simple();
    bool fromFar = fill.origin == FillOrigin::Right || fill.origin == FillOrigin::Top;
    float start = fromFar ? 1 - amount : 0;
    if (fill.method == FillMethod::Horizontal) return AddQuad({start, 0, amount, 1});
    if (fill.method == FillMethod::Vertical) return AddQuad({0, start, 1, amount});

    struct Turn {
        Vec2 pivot;
        float from, sweep;   // degrees, from the right against the clock
    };
    static const Turn halves[] = {{{0.5f, 0}, 0, 180}, {{0, 0.5f}, 270, 180}, {{0.5f, 1}, 180, 180}, {{1, 0.5f}, 90, 180}};
    static const Turn quarters[] = {{{0, 0}, 0, 90}, {{0, 1}, 270, 90}, {{1, 1}, 180, 90}, {{1, 0}, 90, 90}};
    static const float hands[] = {270, 180, 90, 0};
    // The four sides and the four corners share indices 0 to 3: LowerLeft (4) becomes 0,
    // LowerRight (7) becomes 3. The three tables depend on the order of FillOrigin.
    auto index = static_cast<int>(fill.origin) % 4;
    Turn turn = fill.method == FillMethod::Radial90    ? quarters[index]
                : fill.method == FillMethod::Radial180 ? halves[index]
                                                       : Turn{{0.5f, 0.5f}, hands[index], 360};
    float swept = turn.sweep * amount;
    // The fan is built against the clock, so a clockwise hand starts at its far end: a quarter
    // from the top gives 90 + 360 - 90 = 360 and runs up to 450.
    float from = fill.clockwise ? turn.from + turn.sweep - swept : turn.from;

    // Counted so that every corner lies at 45 degrees from a side, however long the sides are.
    Vec2 room{turn.pivot.x == 0.5f ? 0.5f : 1, turn.pivot.y == 0.5f ? 0.5f : 1};
    auto rim = [&](float degrees) {
        Vec2 way = room * Vec2{std::cos(ToRadians(degrees)), std::sin(ToRadians(degrees))};
        // A step near 0 counts as never meeting a side. The cosine of 90 degrees may come out just
        // below 0, and from a pivot at x = 0 that would give a reach of 0 and drop the rim point
        // onto the pivot.
        auto reach = [](float at, float step) { return step > 1e-6f ? (1 - at) / step : step < -1e-6f ? -at / step
                                                                                                      : 1e9f; };
        return turn.pivot + way * std::min(reach(turn.pivot.x, way.x), reach(turn.pivot.y, way.y));
    };
    auto center = static_cast<uint32_t>(mesh.vertices.size());
    AddCorner(turn.pivot);
    AddCorner(rim(from));
    for (float corner = std::floor(from / 45) * 45 + 45; corner < from + swept; corner += 45) AddCorner(rim(corner));
    AddCorner(rim(from + swept));
    for (uint32_t i = center + 1; i + 1 < mesh.vertices.size(); ++i) mesh.triangles.insert(mesh.triangles.end(), {center, i, i + 1});
}
