#include "game/park/location/CameraController.h"

#include <doctest/doctest.h>

#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/UICanvas.h"
#include "engine/ui/UIImage.h"

namespace {

// A park of 40 by 30 with a camera over its middle that shows 20 by 20.
struct Park {
    World world;
    CameraController* camera;
    int fingers = 0;

    explicit Park(Vec2 screen = {1000, 1000}) {
        world.Part<Screen>().SetSize(screen);
        SceneObject* object = NewObject("Camera");
        object->SetActive(false);
        object->SetPosition({20, 15, 0});
        camera = object->Add<CameraController>();
        camera->cameraVisibleRect = {0, 0, 40, 30};
        camera->initialOrthographicSize = camera->defaultOrthographicSize = 10;
        camera->minOrthographicSize = 5, camera->maxOrthographicSize = 12;
        camera->minOrthographicSizeTouch = 4, camera->maxOrthographicSizeTouch = 14;
        camera->inputController = object->Add<KeyboardInputController>();
        object->SetActive(true);
    }
    Vec2 Place() const { return camera->object->Position(); }
    float Size() const { return camera->MainCamera->size; }
    void Touch(TouchPhase phase, Vec2 at, int finger = 0) { world.Part<Input>().Inject(InputEvent::Touch(phase, at, finger)); }
    void Step(float seconds = 1 / 60.f) { world.Frame(seconds); }
    // Over so many frames, and rests at the end.
    void Drag(Vec2 from, Vec2 to, int finger = 0, int frames = 10, float seconds = 1 / 60.f) {
        Touch(TouchPhase::Began, from, finger);
        Step(seconds);
        for (int i = 1; i <= frames; ++i) {
            Touch(TouchPhase::Moved, Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)), finger);
            Step(seconds);
        }
        for (int i = 0; i < 60; ++i) Step(seconds);
    }
};

bool Near(Vec2 a, Vec2 b, float tolerance = 0.02f) { return Distance(a, b) < tolerance; }

}   // namespace

TEST_CASE("the park's camera shows nothing beyond the map") {
    struct Row {
        Vec2 screen, sentTo, rests;
    };
    for (const Row& row : {Row{{1000, 1000}, {100, 100}, {30, 20}}, Row{{1000, 1000}, {-5, 12}, {10, 12}},
                           Row{{1500, 1000}, {100, -100}, {25, 10}},      // it sees more to the sides
                           Row{{2400, 1000}, {100, 100}, {24, 20}},       // and here more than there is: from edge to edge
                           Row{{500, 1000}, {0, 0}, {5, 10}}}) {
        CAPTURE(row.screen.x);
        Park park(row.screen);
        park.camera->MoveCameraToPosition(row.sentTo);
        CHECK(park.camera->GetPosition() == row.rests);
        park.world.RunFor(3);
        CHECK(Near(park.Place(), row.rests));
        CHECK_FALSE(park.camera->IsMovingToTarget);
    }
    Park turned;
    turned.camera->MoveCameraToPosition({100, 100}, 1000);
    turned.world.Part<Screen>().SetSize({1500, 1000});
    turned.world.RunFor(1);
    CHECK(Near(turned.Place(), {25, 20}));
}

TEST_CASE("a finger pulls the park along, at any frame rate") {
    for (float seconds : {1 / 120.f, 1 / 60.f, 1 / 20.f, 0.25f}) {
        CAPTURE(seconds);
        Park park;
        park.Drag({500, 500}, {380, 500}, 0, 10, seconds);   // 2.4 units to the left
        CHECK(Near(park.Place(), {20 + 2.4f * 5 / 6, 15}, 0.05f));
        park.Touch(TouchPhase::Ended, {380, 500});
        park.world.RunFor(1);
        CHECK(Near(park.Place(), {20 + 2.4f * 5 / 6, 15}, 0.05f));
    }
    Park edge;
    edge.Drag({900, 500}, {0, 500});
    edge.world.RunFor(1);
    CHECK(Near(edge.Place(), {31, 15}));   // it gives way a little ...
    edge.Touch(TouchPhase::Ended, {0, 500});
    edge.world.RunFor(2);
    CHECK(Near(edge.Place(), {30, 15}));   // ... and comes back
}

TEST_CASE("a finger that goes down on a button never pulls the park") {
    Park park;
    auto* canvas = NewObject("Canvas")->Add<UICanvas>();
    auto* button = NewObject("Button", canvas->object)->Add<UIImage>();
    park.Step();
    REQUIRE(park.camera->CheckUIRaycast({500, 500}));
    park.Drag({500, 500}, {100, 500});
    CHECK(park.Place() == Vec2(20, 15));
    button->object->SetActive(false);
    park.Touch(TouchPhase::Ended, {100, 500});
    park.Step();
    park.camera->IsFreezed = true;
    park.Drag({500, 500}, {100, 500});
    CHECK(park.Place() == Vec2(20, 15));
}

TEST_CASE("two fingers and the wheel make the park larger and smaller") {
    struct Row {
        float from, to;             // between the fingers, in pixels
        float held, released;
    };
    for (const Row& row : {Row{200, 250, 8, 8}, Row{200, 600, 4, 5}, Row{400, 100, 14, 12}}) {
        CAPTURE(row.to);
        Park park;
        park.Touch(TouchPhase::Began, {100, 500}, 0);
        park.Touch(TouchPhase::Began, {100 + row.from, 500}, 1);
        park.Step();
        park.Touch(TouchPhase::Moved, {100 + row.to, 500}, 1);
        park.world.RunFor(3);
        CHECK(park.Size() == doctest::Approx(row.held).epsilon(0.01));
        park.Touch(TouchPhase::Ended, {100, 500}, 0);
        park.Touch(TouchPhase::Ended, {100 + row.to, 500}, 1);
        park.world.RunFor(3);
        park.camera->MoveCameraToPosition({100, 100});
        park.world.RunFor(3);
        CHECK(park.Size() == doctest::Approx(row.released).epsilon(0.01));
        CHECK(Near(park.Place(), {40 - park.Size(), 30 - park.Size()}, 0.1f));
    }
    Park park;
    InputEvent wheel = InputEvent::Simple(InputEvent::Kind::Wheel);
    wheel.wheel = {0, 1};
    park.world.Part<Input>().Inject(wheel);
    park.world.RunFor(3);
    CHECK(park.Size() == doctest::Approx(10 - park.camera->zoomSpeed).epsilon(0.01));   // up: nearer
}

TEST_CASE("a second finger after a drag zooms from its own start") {
    Park park;
    park.Drag({500, 500}, {400, 500});
    park.Touch(TouchPhase::Began, {600, 500}, 1);
    park.Step();
    park.Touch(TouchPhase::Moved, {800, 500}, 1);   // this one counts as the start
    park.Step();
    CHECK(park.Size() == 10);
    park.world.RunFor(1);
    CHECK(park.Size() == 10);
}

TEST_CASE("the story sends the camera, lets it follow, and opens the map") {
    Park park;
    CameraController& camera = *park.camera;
    camera.ZoomCamera(2);
    CHECK(park.Size() == 10);
    camera.ZoomCameraImmediately(2);
    CHECK(park.Size() == 5);

    SceneObject* zebra = NewObject("Zebra");
    zebra->SetPosition({12, 11, 3});
    camera.SetTargetTransform(zebra, 1000);
    park.Step();
    CHECK(Near(park.Place(), {12, 11}));
    zebra->SetPosition({14, 11, 3});
    park.Step();
    CHECK(Near(park.Place(), {14, 11}));
    DestroyNow(zebra);
    park.Step();
    CHECK(Near(park.Place(), {14, 11}));

    Log::Print(false);
    camera.MoveCameraByTargetPosition({20, 20, -1}, 1000);   // behind the camera
    Log::Print(true);
    CHECK(camera.GetPosition() == Vec2(14, 11));
    for (int i = 0; i < 2; ++i) camera.LockCameraRect(false);
    camera.MoveCameraToPosition({-100, 11}, 1000);
    CHECK(camera.GetPosition() == Vec2(-100, 11));
    camera.LockCameraRect(true);
    camera.MoveCameraToPosition({-100, 11}, 1000);
    CHECK(camera.GetPosition() == Vec2(5, 11));
}

TEST_CASE("a scene's shot stands where words leave the screen free, and the player gets his park back") {
    struct Row {
        Vec2 screen;
        float size, quiet, talking;   // half of the height seen; where the point is, from the upper edge
    };
    for (const Row& row : {Row{{1080, 1920}, 5, 0.44f, 0.29f}, Row{{1500, 2000}, 5, 0.44f, 0.29f}, Row{{1920, 1080}, 10 / 3.f, 0.5f, 0.43f}}) {
        CAPTURE(row.screen.x);
        Park park(row.screen);
        CameraController& camera = *park.camera;
        auto fromTop = [&](Vec2 point) { return 1 - camera.MainCamera->ToScreen(point).y / row.screen.y; };
        const Vec2 corner{1, 28}, aside{3, 28};
        camera.Film({corner, 2}, CameraController::Cut::AtOnce);
        park.Step();
        CHECK(park.Size() == doctest::Approx(row.size));
        CHECK(park.Place().x == 1);   // half of the picture lies beyond the map
        CHECK(fromTop(corner) == doctest::Approx(row.quiet));
        camera.LeaveRoomForWords(true);
        park.world.RunFor(0.65f);
        CHECK(fromTop(corner) == doctest::Approx(row.talking));

        camera.Film({aside, 2.5f}, CameraController::Cut::Travels);
        park.world.RunFor(0.3f);
        CHECK(camera.IsMovingToTarget);
        CHECK(park.Place().x > 1);
        CHECK(park.Place().x < 3);
        camera.MoveCameraToPosition({30, 10});   // nobody else has a say now
        park.world.RunFor(0.5f);
        CHECK_FALSE(camera.IsMovingToTarget);
        CHECK(fromTop(aside) == doctest::Approx(row.talking));

        camera.EndFilm();
        park.world.RunFor(0.85f);
        CHECK(park.Size() == 10);
        CHECK(Near(park.Place(), {std::min(10 * row.screen.x / row.screen.y, 40 - 10 * row.screen.x / row.screen.y), 20}));
        CHECK(Near(park.Place(), camera.GetPosition()));
    }
}
