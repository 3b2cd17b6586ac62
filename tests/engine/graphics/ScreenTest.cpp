/*
 * Sets up small scenes and checks what reaches the screen. Most cases put renderers on a Stage and
 * ask Seen for the colour at a place in the world, which draws the scene as it is at that moment.
 * They change one property after another on the same objects, so each check builds on the state
 * left by those before it. Cameras and visibility are also tested in a bare World, where there is
 * no window to draw into.
 */
#include "engine/graphics/LineRenderer.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/TrailRenderer.h"
#include "engine/physics/Collider.h"
#include "tests/engine/graphics/Stage.h"

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

TEST_CASE("what lies on top is decided by layer, order, nearness and age") {
    Stage stage;
    SpriteRenderer* first = stage.Add(red);
    SpriteRenderer* second = stage.Add(green);
    CHECK(stage.Seen({}) == kGreen);
    // Each step lets a stronger rule overturn the weaker one before it: nearness beats age, then
    // order beats nearness, and the layer beats order.
    first->object->SetPosition({0, 0, -1});
    CHECK(stage.Seen({}) == kRed);
    second->sortingOrder = 1;
    CHECK(stage.Seen({}) == kGreen);
    first->sortingLayer = "Particles";
    CHECK(stage.Seen({}) == kRed);
    first->SetEnabled(false);
    CHECK(stage.Seen({}) == kGreen);
    second->object->SetActive(false);
    CHECK(stage.Seen({}) == kBlack);
    second->object->SetActive(true);
    // The first renderer is still disabled, so a second one without a sprite leaves just the
    // background.
    second->sprite = nullptr;
    CHECK(stage.Seen({}) == kBlack);
}

TEST_CASE("nothing comes between the parts of a group") {
    Stage stage;
    SortingGroup* groups[2];
    for (SortingGroup*& group : groups) {
        group = NewObject("Figure")->Add<SortingGroup>();
        // The first group gets red on top, the second blue, each over a green part of its own. The
        // loop variable refers to the slot in the array, so its address tells which group it is.
        for (auto [color, order] : {std::pair{&group == groups ? red : blue, 1}, {green, 0}}) {
            SpriteRenderer* part = stage.Add(color);
            part->sortingOrder = order;
            part->SetEnabled(false);
            part->object->SetParent(group->object);
            // Switched on again once it hangs under its group.
            part->SetEnabled(true);
        }
    }
    CHECK(stage.Seen({}) == kBlue);
    groups[1]->object->Children()[0]->SetActive(false);
    CHECK(stage.Seen({}) == kGreen);   // the rest of the newer one, not the first one's red
    groups[0]->object->SetPosition({0, 0, -1});
    CHECK(stage.Seen({}) == kRed);
    groups[1]->sortingOrder = 1;
    CHECK(stage.Seen({}) == kGreen);
    groups[0]->sortingLayer = "Particles";
    CHECK(stage.Seen({}) == kRed);
    // Red keeps its own order of 1 and lies nearer than the second group. With the order still at
    // 1 for that group, nearness would decide for red.
    groups[1]->sortingOrder = 2;
    DestroyNow(groups[0]);             // its parts are on their own from now on
    CHECK(stage.Seen({}) == kGreen);
}

TEST_CASE("cameras see their layers, in their order, and draw into textures") {
    Stage stage;
    stage.Add(red, {}, 4);
    SpriteRenderer* hidden = stage.Add(green);
    hidden->object->layer = 3;
    // One bit for each layer: this takes away bit 3 and leaves the others. The second camera sees
    // exactly that bit.
    stage.camera->layers = ~(1u << 3);
    CHECK(stage.Seen({}) == kRed);

    auto* second = NewObject("Second")->Add<Camera>();
    second->layers = 1u << 3;
    second->order = 1;
    // Without clearing, it draws over the first camera's picture, so the red at (1, 1) remains.
    second->clears = false;
    CHECK(stage.Seen({}) == kGreen);
    CHECK(stage.Seen({1, 1}) == kRed);

    auto mirror = Texture::ForDrawing(50, 50);
    Sprite mirrored(mirror.get(), {0, 0, 50, 50}, {0.5f, 0.5f}, 10);
    second->target = mirror.get();
    second->clears = true;
    second->clearColor = blue;
    stage.Add({})->sprite = &mirrored;   // 5 x 5 units of what the second camera sees
    // The second camera comes later in order, so the first shows the mirror as it was filled the
    // time before. This picture fills it once, ahead of the check.
    stage.Picture();
    CHECK(stage.Seen({}) == kGreen);
    CHECK(stage.Seen({2, 2}) == kBlue);
    Image alone = stage.screen.TakePicture(stage.camera);
    CHECK(alone.At(50, 50) == kGreen);
}

TEST_CASE("places on the screen and in the world are told from each other") {
    World world;   // without a window, too
    world.Part<Screen>().SetSize({200, 100});
    auto* camera = NewObject("Camera")->Add<Camera>();
    camera->isMain = true;
    camera->object->SetPosition({1, 2, -10});
    camera->size = 5;
    CHECK(Camera::Main() == camera);
    CHECK(camera->Aspect() == 2);
    // A size of 5 is half the height: 10 units on 100 pixels, so 10 pixels for each unit. The
    // camera's place falls on the middle, (100, 50), and (11, 7) lies 10 to the right and 5 up, at
    // (200, 100). The third number is the distance from the camera: from z -10 to 90 it is 100.
    for (auto [place, pixel] : {std::pair{Vec3{1, 2, 0}, Vec3{100, 50, 10}}, {{11, 7, -10}, {200, 100, 0}}, {{-9, -3, 90}, {0, 0, 100}}}) {
        CHECK(camera->ToScreen(place) == pixel);
        CHECK(camera->ToWorld(pixel) == place);
    }
    CHECK(camera->RayThrough({100, 50}).origin == Vec3{1, 2, -10});
    CHECK(camera->RayThrough({100, 50}).direction == Vec3{0, 0, 1});
    camera->SetEnabled(false);
    CHECK_FALSE(Camera::Main());
}

TEST_CASE("renderers tell when they come into view and leave it, without a window, too") {
    World world;
    auto* camera = NewObject("Camera")->Add<Camera>();
    Texture texture(Image(10, 10, kWhite));
    Sprite sprite(&texture);
    auto* renderer = NewObject("Zebra")->Add<SpriteRenderer>();
    renderer->sprite = &sprite;
    std::string told;
    renderer->onVisibilityChanged.Add([&](bool visible) { told += visible ? "+" : "-"; });
    auto move = [&](float x) { renderer->object->SetPosition({x, 0, 0}), world.Frame(0.1f); };
    // Moving from 0 to 1 stays in view and tells nothing. Each move runs a frame, in which the
    // change is noticed.
    move(0), move(1), move(100), move(0);
    CHECK(told == "+-+");
    camera->SetEnabled(false);
    move(0);
    // The renderer has not moved; without a camera to see it, it counts as out of view.
    CHECK(told == "+-+-");
    CHECK_FALSE(renderer->IsVisible());
}

TEST_CASE("a copy has a material of its own when its original has") {
    Stage stage;
    Material shared;
    shared.shader = "Progress";
    SpriteRenderer* first = stage.Add(red, {-2, 0, 0});
    first->material = &shared;
    first->OwnMaterial().SetFloat("_Progress", 0);
    SpriteRenderer* second = Clone(first);
    second->object->SetPosition({2, 0, 0});
    second->OwnMaterial().SetFloat("_Progress", 1);
    CHECK(stage.Seen({-2, 0}) == kBlack);
    CHECK(stage.Seen({2, 0}) == kRed);
    // The 7 is the answer for a value that is not set, so neither renderer has written into the
    // shared material.
    CHECK(shared.Float("_Progress", 7) == 7);
    DestroyNow(first->object);
    // The copy's material does not depend on the original being alive.
    CHECK(stage.Seen({2, 0}) == kRed);
}

TEST_CASE("meshes, lines, flips and stretched sprites stand where they should") {
    Stage stage;
    auto* mesh = NewObject("Ground")->Add<MeshRenderer>();
    mesh->ChangeMesh().vertices = {{{-4, -4, 0}}, {{-4, -3, 0}}, {{-3, -3, 0}}, {{-3, -4, 0}}};
    // Joins the four vertices from number 0 on into a quad; they go around it from the lower left.
    mesh->ChangeMesh().JoinQuad(0);
    mesh->SetColors(kBlue);
    CHECK(stage.Seen({-3.5f, -3.5f}) == kBlue);

    auto* line = NewObject("Bolt")->Add<LineRenderer>();
    line->line.points = {{0, 0, 0}, {0, 3, 0}};
    line->SetColors(green, green);
    line->object->SetPosition({3, 0, 0});
    CHECK(stage.Seen({3, 2}) == kGreen);
    // The points are now places in the world, so the object's shift by 3 no longer counts and the
    // line returns to x 0.
    line->inWorldSpace = true;
    CHECK(stage.Seen({3, 2}) == kBlack);
    CHECK(stage.Seen({0, 2}) == kGreen);

    Sprite leaf(&stage.white, {0, 0, 10, 10}, {0, 0.5f}, 10);   // grows to the right of its pivot
    SpriteRenderer* flipped = stage.Add(red, {-2, 0, 0});
    flipped->sprite = &leaf;
    flipped->flipX = true;
    // The pivot is the left edge, and the sprite is 1 unit wide. Flipped around the pivot it
    // reaches from -2 to -3 instead of -1; tiled to a width of 2.5 it reaches -4.5.
    CHECK(stage.Seen({-2.5f, 0}) == kRed);
    CHECK(stage.Seen({-1.5f, 0}) == kBlack);
    flipped->drawing = SpriteDrawing::Tiled;
    flipped->size = {2.5f, 1};
    CHECK(stage.Seen({-4.4f, 0}) == kRed);
}

TEST_CASE("a moving object leaves a trail that goes out") {
    Stage stage;
    auto* trail = NewObject("Comet")->Add<TrailRenderer>();
    trail->seconds = 0.3f;
    for (float x : {-3.f, 0.f, 3.f}) {
        trail->object->SetPosition({x, 0, 0});
        // The trail needs a frame at each place to take it up.
        stage.world.Frame(0.1f);
    }
    // Between the first two places, which are younger than 0.3 seconds. After half a second at
    // rest even the newest stretch is gone.
    CHECK(stage.Seen({-1.5f, 0}) == kWhite);
    stage.world.RunFor(0.5f, 0.1f);
    CHECK(stage.Seen({1.5f, 0}) == kBlack);
}

TEST_CASE("the screen follows its window") {
    Stage stage;
    int told = 0;
    stage.screen.onResized.Add([&] { ++told; });
    stage.window->SetSize(300, 100);
    // The new size is noticed in the next frame, and told once.
    stage.world.Frame(0.1f);
    CHECK(told == 1);
    CHECK(stage.camera->Aspect() == 3);
    stage.Add(red, {14.5f, 0, 0});
    // At 10 pixels for each unit, x 14.5 lies 145 to the right of the middle at 150. That pixel
    // exists only in the wider window.
    CHECK(stage.Picture().At(295, 50) == kRed);
}
