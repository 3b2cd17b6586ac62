/*
 * Checks how colliders are found, by a point as for a touch and by a ray. The boxes keep their
 * default size of one unit, and the expected hits follow from where they are placed.
 */
#include "engine/physics/Collider.h"

#include <doctest/doctest.h>

#include "engine/scene/World.h"

TEST_CASE("a touch finds the nearest shape, and switching one off counts at once") {
    World world;
    auto& colliders = world.Part<Colliders>();
    auto add = [](const char* name, Vec3 at, int layer) {
        SceneObject* object = NewObject(name);
        object->SetPosition(at);
        object->layer = layer;
        return object->Add<BoxCollider>();
    };
    // Park spans x from -0.5 to 0.5 and Slot, nearer in z, from -0.3 to 0.7. So 0.4 meets both,
    // -0.4 only Park and 0.9 neither.
    Collider* park = add("Park", {0, 0, 5}, 3);
    Collider* slot = add("Slot", {0.2f, 0, 0}, 0);
    CHECK(colliders.At({0.4f, 0.4f}) == slot);
    CHECK(colliders.At({-0.4f, 0.4f}) == park);
    // The second argument is a mask of layers, one bit each: 1 << 3 leaves only Park's layer.
    CHECK(colliders.At({0.4f, 0.4f}, 1 << 3) == park);
    slot->SetEnabled(false);
    CHECK(colliders.At({0.4f, 0.4f}) == park);
    slot->SetEnabled(true);
    CHECK(colliders.At({0.4f, 0.4f}) == slot);
    CHECK(colliders.At({0.9f, 0}) == nullptr);
}

TEST_CASE("a ray meets turned and scaled boxes where they are") {
    World world;
    auto* box = NewObject("House")->Add<BoxCollider>();
    box->object->SetPosition({10, 0, 0});
    box->object->SetLocalScale({2, 2, 2});
    box->object->SetAngles({0, 90, 0});
    // Doubled in size, the box spans x from 9 to 11 and y from -1 to 1. The ray enters at 9, so a
    // reach of 5 falls short, and at height 3 it passes above.
    auto hit = world.Part<Colliders>().Cast({{0, 0.5f, 0}, {1, 0, 0}});
    REQUIRE(hit);
    CHECK(hit.point == Vec3{9, 0.5f, 0});
    CHECK_FALSE(world.Part<Colliders>().Cast({{0, 0.5f, 0}, {1, 0, 0}}, 5));
    CHECK_FALSE(world.Part<Colliders>().Cast({{0, 3, 0}, {1, 0, 0}}));
}
