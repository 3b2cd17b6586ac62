#include <doctest/doctest.h>

#include "engine/scene/World.h"
#include "game/match3/view/RocketFlyAnimation.h"
#include "game/match3/view/SimpleBezierMatch3FlyAnimation.h"
#include "game/match3/view/SpriteFlyAnimation.h"

TEST_CASE("flights say how long they take, and arrive") {
    World world;
    struct Row {
        float distance, shortest, longest;
    };
    for (Row row : {Row{8, 1.4f, 1.6f}, Row{0, 0.6f, 0.6f}}) {
        auto* piece = NewObject("Piece")->Add<SpriteFlyAnimation>();
        piece->_transform = piece->object;
        const float seconds = piece->FlyTo({row.distance, 0, 0}, 1, 1);
        CHECK(seconds >= row.shortest - 0.001f);
        CHECK(seconds <= row.longest + 0.001f);
        world.RunFor(seconds + 0.05f);
        CHECK(piece->object->Position() == Vec3(row.distance, 0, 0));
    }
    for (Row row : {Row{2, 0.48f, 0.5f}, Row{0.5f, 0.4f, 0.4f}}) {
        auto* rocket = NewObject("Rocket")->Add<RocketFlyAnimation>();
        rocket->ExplosionParticle = NewObject("Explosion")->Add<ParticleSystem>();
        rocket->ExplosionParticle->object->SetParent(rocket->object);
        Ref<RocketFlyAnimation> flying = rocket;
        const float seconds = rocket->FlyTo({0, row.distance, 0}, 1, 1);
        CHECK(seconds >= row.shortest - 0.001f);
        CHECK(seconds <= row.longest + 0.001f);
        world.RunFor(7);   // it has exploded
        CHECK_FALSE(flying);
    }
    auto* coin = NewObject("Coin")->Add<SimpleBezierMatch3FlyAnimation>();
    CHECK(coin->FlyTo({4, 3, 0}, {0, 5, 0}, 0.5f, 1.5f, 1) == 1.5f);
    world.RunFor(1.6f);
    CHECK(coin->object->Position() == Vec3(4, 3, 0));
    CHECK(coin->object->LocalScale() == Vec3(0.5f, 0.5f, 0.5f));
}
