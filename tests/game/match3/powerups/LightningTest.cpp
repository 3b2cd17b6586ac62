#include "engine/graphics/LineRenderer.h"
#include "game/match3/powerups/SmoothLightning.h"
#include "tests/game/match3/Board.h"

template <class T>
static T* Bolt(Vec3 from, Vec3 to) {
    SceneObject* object = NewObject("Bolt");
    object->SetActive(false);
    object->Add<LineRenderer>();
    T* bolt = object->Add<T>();
    bolt->start = NewObject("Start");
    bolt->end = NewObject("End");
    bolt->start->SetPosition(from);
    bolt->end->SetPosition(to);
    object->SetActive(true);
    return bolt;
}

TEST_CASE("a jagged bolt jumps three times a second and never far from its way") {
    World world;
    Lightning* plain = Bolt<Lightning>({0, 0}, {10, 0});
    SmoothLightning1* bent = Bolt<SmoothLightning1>({0, 0}, {10, 0});
    bent->smoothness = 4;
    std::vector<Vec3> before;
    int jumps = 0;
    for (int frame = 0; frame < 120; ++frame) {
        world.Frame(1 / 60.f);
        const std::vector<Vec3>& points = plain->line->line.points;
        REQUIRE(points.size() == 4);
        CHECK(points.front() == Vec3());
        CHECK(points.back() == Vec3(10, 0));
        for (size_t i : {1u, 2u}) {
            CHECK(std::abs(points[i].x - 10 * static_cast<float>(i) / 3) <= 1);
            CHECK(std::abs(points[i].y) <= 1);
        }
        if (points != before) ++jumps;
        before = points;
    }
    CHECK(jumps == 6);
    CHECK(bent->line->line.points.size() == 16);
    CHECK(bent->line->line.points.back() == Vec3(10, 0));
}

TEST_CASE("a bolt follows its ends, and fades where it was when one of them is gone") {
    World world;
    SmoothLightning* bolt = Bolt<SmoothLightning>({1, 0}, {1, 4});
    bolt->lineCurve = Curve::Straight(1, 1);
    bolt->factorCurve = Curve::Straight(1, 1);
    Ref<SceneObject> object = bolt->object;
    world.RunFor(3);
    const std::vector<Vec3>& points = bolt->line->line.points;
    REQUIRE(points.size() == 10);
    CHECK(object->ToWorld(points[5]).x == doctest::Approx(2));   // a wave to one side
    CHECK(object->ToWorld(points[5]).y == doctest::Approx(2));
    CHECK(bolt->startColor.a == 1);
    bolt->end->SetPosition({5, 0});
    world.RunFor(3);
    CHECK(object->ToWorld(points[5]).x == doctest::Approx(3));

    DestroyNow(bolt->end);
    world.RunFor(0.5f);
    bolt->Fade();
    REQUIRE(object);
    CHECK(bolt->startColor.a < 0.6f);
    CHECK(object->Position().x == 1);
    for (int frame = 0; frame < 100; ++frame) world.Frame(0);   // paused
    CHECK(object);
    world.RunFor(0.6f);
    CHECK_FALSE(object);
}
