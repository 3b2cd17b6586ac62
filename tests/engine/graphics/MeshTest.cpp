/*
 * Checks the geometry of pictures and lines, mostly as numbers without drawing. PictureMesh and
 * Polyline add vertices and triangles to a Mesh, and Covered turns these into an area. Since
 * overlaps count twice there, the right sum speaks against both gaps and doubled triangles. Fills
 * are painted as well, to see that the area also lies on the right side.
 */
#include "engine/graphics/Polyline.h"
#include "engine/graphics/Sprite.h"
#include "tests/engine/graphics/Canvas.h"

// The part of the area that the triangles cover, each counted once for every time it is covered.
static float Covered(const Mesh& mesh) {
    float sum = 0;
    for (size_t i = 0; i < mesh.triangles.size(); i += 3) {
        Vec2 a = mesh.vertices[mesh.triangles[i]].position, b = mesh.vertices[mesh.triangles[i + 1]].position,
             c = mesh.vertices[mesh.triangles[i + 2]].position;
        // Half of the cross product is the area; without its sign, the direction in which a
        // triangle turns does not matter. For (0, 0), (10, 0), (0, 10) it is 100 / 2 = 50.
        sum += std::abs((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y)) / 2;
    }
    return sum;
}

TEST_CASE("a sliced picture keeps its corners and the order of its cells") {
    Texture texture(Image(30, 30, kRed));
    Sprite sprite(&texture, {0, 0, 30, 30}, {0.5f, 0.5f}, 100, {.left = 10, .bottom = 10, .right = 10, .top = 0});
    Mesh mesh;
    PictureMesh(mesh, {0, 0, 100, 50}, &sprite, kWhite).Sliced(1, SliceCenter::Empty);
    // Three columns of three cells, without the middle one, make 8 cells of 4 vertices. They go
    // column by column from the bottom, each from its lower left corner by way of the upper left.
    // The second column thus starts at vertex 12, and as its middle is missing, vertex 16 belongs
    // to its upper cell.
    REQUIRE(mesh.vertices.size() == 32);   // also where the upper border is 0 high
    auto place = [&](int vertex) { return Vec2(mesh.vertices[vertex].position); };
    CHECK(place(0) == Vec2{0, 0});
    CHECK(place(1) == Vec2{0, 10});
    CHECK(place(2) == Vec2{10, 10});
    CHECK(place(3) == Vec2{10, 0});
    CHECK(place(4) == Vec2{0, 10});       // the second cell stands on the first
    CHECK(place(12) == Vec2{10, 0});      // the second column
    CHECK(place(16) == Vec2{10, 50});     // has no middle
    CHECK(place(30) == Vec2{100, 50});
    // The border of 10 pixels is a third of the 30 pixel texture, however large the picture is.
    CHECK(mesh.vertices[2].uv == Vec2{1 / 3.f, 1 / 3.f});

    Mesh small;   // no room for the corners: they shrink
    PictureMesh(small, {0, 0, 10, 50}, &sprite, kWhite).Sliced(1);
    CHECK(small.vertices.size() == 36);
    // The left and right borders want 20 but have 10, so each is halved to 5.
    CHECK(Vec2(small.vertices[3].position) == Vec2{5, 0});
}

TEST_CASE("a fill covers its share, from where it begins") {
    struct Row {
        Fill fill;
        float covered;
        Vec2 inside;
    };
    Canvas canvas(64, 32);
    // A fill is given by method, origin, whether it goes clockwise, and amount. Amounts above 1
    // count as 1. Radial90 at 0.5 covers half of a 64 x 32 picture, so its angle stretches with
    // the picture and ends in the corner; a true 45 degrees would cover a quarter.
    for (const Row& row : {Row{{FillMethod::Horizontal, FillOrigin::Right, true, 0.25f}, 0.25f, {0.9f, 0.5f}},
                           {{FillMethod::Vertical, FillOrigin::Bottom, true, 0.5f}, 0.5f, {0.5f, 0.1f}},
                           {{FillMethod::Radial360, FillOrigin::Top, true, 0.25f}, 0.25f, {0.9f, 0.9f}},
                           {{FillMethod::Radial360, FillOrigin::Top, false, 0.25f}, 0.25f, {0.1f, 0.9f}},
                           {{FillMethod::Radial180, FillOrigin::Bottom, true, 0.5f}, 0.5f, {0.1f, 0.5f}},
                           {{FillMethod::Radial90, FillOrigin::LowerLeft, true, 0.5f}, 0.5f, {0.3f, 0.9f}},
                           {{FillMethod::Radial360, FillOrigin::Top, true, 0}, 0, {}},
                           {{FillMethod::Radial360, FillOrigin::Top, true, 2}, 1, {0.5f, 0.5f}}}) {
        CAPTURE(static_cast<int>(row.fill.method));
        Mesh mesh;
        PictureMesh(mesh, {0, 0, 64, 32}, nullptr, kRed).Filled(row.fill);
        CHECK(Covered(mesh) == doctest::Approx(row.covered * 64 * 32));
        Image seen = canvas.Paint([&] { canvas.batcher.Draw(mesh, {}, {}, nullptr); });
        CHECK(seen.At(static_cast<int>(row.inside.x * 64), static_cast<int>(row.inside.y * 32)) == (row.covered > 0 ? kRed : kBlack));
    }
}

TEST_CASE("tiles repeat at their own size and are cut at the edge") {
    Texture texture(Image(10, 10, kRed));
    Sprite sprite(&texture);
    Mesh mesh;
    PictureMesh(mesh, {0, 0, 25, 10}, &sprite, kWhite).Tiled(1);
    // Tiles from 0, 10 and 20, with 4 vertices each. The last has room for 5 of its 10 pixels, so
    // its right edge, vertex 10, ends at u 0.5.
    REQUIRE(mesh.vertices.size() == 12);
    CHECK(mesh.vertices[10].uv == Vec2{0.5f, 1});
    CHECK(Covered(mesh) == doctest::Approx(250));
}

TEST_CASE("a line bends without covering itself, and its colours sit where the gradient has them") {
    Polyline line;
    // The corner stands there twice, and the piece without length must not spoil the join.
    line.points = {{0, 0, 0}, {10, 0, 0}, {10, 0, 0}, {10, 10, 0}};
    line.startWidth = line.endWidth = 2;
    line.gradient = Gradient(Color{1, 0, 0, 1}, Color{0, 0, 1, 1});
    struct Row {
        LineJoin join;
        LineCaps caps;
        float covered;
    };
    // Two pieces of 10 with width 2 make 40 when mitred. The bevel cuts off a triangle of 0.5,
    // square caps add 1 * 2 at each end, and two round ones make a circle of radius 1. The
    // tolerance is about 0.41, small enough to tell bevel from miter.
    for (const Row& row : {
             Row{LineJoin::Miter, LineCaps::None, 40},
             {LineJoin::Bevel, LineCaps::None, 39.5f},
             {LineJoin::Miter, LineCaps::Square, 44},
             {LineJoin::Miter, LineCaps::Round, 40 + 3.1f},
         }) {
        Mesh mesh;
        line.join = row.join;
        line.caps = row.caps;
        line.AddTo(mesh);
        CHECK(Covered(mesh) == doctest::Approx(row.covered).epsilon(0.01));
    }
    Mesh straight;
    line.points = {{0, 0, 0}, {10, 0, 0}};
    line.caps = LineCaps::None;
    line.gradient.colorKeys = {{{1, 0, 0, 1}, 0}, {{0, 1, 0, 1}, 0.5f}, {{0, 0, 1, 1}, 1}};
    line.AddTo(straight);
    // Two vertices at each end and two more in the middle, where the green key sits. Without
    // those, red would blend straight into blue.
    REQUIRE(straight.vertices.size() == 6);
    CHECK(straight.vertices[2].color == kGreen);

    Mesh curve;   // in steps that are shorter than it is wide
    line.points.clear();
    for (int i = 0; i <= 100; ++i) line.points.push_back({10 * std::cos(i * kPi / 100), 10 * std::sin(i * kPi / 100), 0});
    line.startWidth = line.endWidth = 4;
    line.AddTo(curve);
    // Middle line times width, 10 * pi * 4, as long as the inner side does not fold over itself.
    // The join is still the Miter from the last row above.
    CHECK(Covered(curve) == doctest::Approx(10 * kPi * 4).epsilon(0.01));

    Mesh nothing;
    // Two equal points give no direction, and so no mesh.
    line.points = {{3, 3, 0}, {3, 3, 0}};
    line.AddTo(nothing);
    CHECK(nothing.vertices.empty());
}

TEST_CASE("points spread evenly along a line") {
    Polyline line;
    line.points = {{0, 0, 0}, {2, 0, 0}, {2, 8, 0}};
    // The line is 2 + 8 = 10 long, and five points leave four gaps of 2.5. The second point goes 2
    // to the right and 0.5 up.
    auto spread = line.Spread(5);
    REQUIRE(spread.size() == 5);
    CHECK(spread[1] == Vec3{2, 0.5f, 0});
    CHECK(spread[2] == Vec3{2, 3, 0});
    CHECK(spread[4] == Vec3{2, 8, 0});
    // A single point has no gaps to divide by; it is the end of the line, not its start.
    CHECK(line.Spread(1) == std::vector<Vec3>{{2, 8, 0}});
    CHECK(line.Spread(2) == std::vector<Vec3>{{0, 0, 0}, {2, 8, 0}});
}
