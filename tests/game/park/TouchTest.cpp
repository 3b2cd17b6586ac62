#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"
#include "game/park/buildings/BuildingInteract.h"

// A house that counts what fingers do to it.
struct TouchedHouse : InteractableObject3D {
    int clicks = 0, breaks = 0;
    std::vector<float> presses;
    void OnClick(PointerEvent&) override { ++clicks; }
    void OnPress(PointerEvent&, float seconds) override { presses.push_back(seconds); }
    void OnBreakPress(PointerEvent&) override { ++breaks; }
};
DESCRIBE(TouchedHouse) { type.Base<InteractableObject3D>(); }

namespace {

struct Park {
    World world;
    TouchedHouse* house;
    Park() {
        world.Part<Screen>().SetSize({1000, 1000});
        NewObject("Camera")->Add<Camera>();
        SceneObject* object = NewObject("House");
        object->Add<BoxCollider>();
        house = object->Add<TouchedHouse>();
        house->handlePressEvent = true;
        Step();
    }
    void Step(float seconds = 0.125f) { world.Frame(seconds); }
    void Touch(TouchPhase phase, Vec2 at = {500, 500}, int finger = 0) {
        world.Part<Input>().Inject(InputEvent::Touch(phase, at, finger));
        Step();
    }
};

}   // namespace

TEST_CASE("a short touch is a click, and one that moves the park is none") {
    struct Row {
        int frames;   // until the finger leaves, of an eighth of a second
        Vec2 leavesAt;
        int clicks;
    };
    for (const Row& row : {Row{2, {500, 500}, 1}, Row{3, {505, 500}, 1}, Row{4, {500, 500}, 0}, Row{2, {530, 500}, 0}}) {
        CAPTURE(row.frames);
        Park park;
        park.Touch(TouchPhase::Began);
        for (int i = 2; i < row.frames; ++i) park.Step();
        park.Touch(TouchPhase::Moved, row.leavesAt);
        park.Touch(TouchPhase::Ended, row.leavesAt);
        CHECK(park.house->clicks == row.clicks);
        CHECK(park.house->breaks == 1);
    }
}

TEST_CASE("a press is told in each frame until it has lasted two seconds or the finger leaves") {
    Park park;
    TouchedHouse& house = *park.house;
    park.Touch(TouchPhase::Began);
    for (int i = 0; i < 24; ++i) park.Step();
    REQUIRE(house.presses.size() == 17);   // sixteen frames, and the last one closes with another
    CHECK(house.presses.front() == 0.125f);
    CHECK(house.presses.back() == 2);
    CHECK(house.breaks == 1);
    park.Touch(TouchPhase::Ended);
    CHECK(house.clicks == 0);

    house.presses.clear();
    park.Touch(TouchPhase::Began);
    park.Step();
    const size_t alone = house.presses.size();
    park.Touch(TouchPhase::Began, {900, 900}, 1);
    park.Step();
    CHECK(house.presses.size() == alone);  // two fingers zoom
    park.Touch(TouchPhase::Ended, {900, 900}, 1);
    park.Touch(TouchPhase::Ended);

    house.breaks = 0;
    park.Touch(TouchPhase::Began);
    house.object->SetActive(false);        // a level begins
    CHECK(house.breaks == 1);
    house.object->SetActive(true);
    house.presses.clear();
    park.Step();
    CHECK(house.presses.empty());
    park.Touch(TouchPhase::Ended);

    house.DisableInteract();
    house.clicks = 0;
    for (int expected : {0, 1}) {
        park.Touch(TouchPhase::Began);
        park.Touch(TouchPhase::Ended);
        CHECK(house.clicks == expected);
        house.EnableInteract();
    }
}

// --- houses that can be changed

struct TouchedWardrobe : CustomizeInteract {
    int opened = 0;
    void StartCustomize() override { ++opened; }
};
DESCRIBE(TouchedWardrobe) { type.Base<CustomizeInteract>(); }

TEST_CASE("a finger that rests on a house opens its wardrobe once, one that pulls the park does not") {
    Park park;
    auto* house = park.house->object->Add<TouchedWardrobe>();
    DestroyNow(park.house);
    house->handlePressEvent = true;
    park.Touch(TouchPhase::Began);
    for (int i = 0; i < 9; ++i) park.Step();     // 1.125 s
    CHECK(house->opened == 0);
    for (int i = 0; i < 9; ++i) park.Step();
    CHECK(house->opened == 1);
    park.Touch(TouchPhase::Ended);

    park.Touch(TouchPhase::Began);
    park.Touch(TouchPhase::Moved, {511, 500});   // within one frame
    for (int i = 0; i < 12; ++i) park.Step();
    CHECK(house->opened == 1);
    CHECK(house->dragging);
    park.Touch(TouchPhase::Ended, {511, 500});
    CHECK_FALSE(house->dragging);                // the next touch counts again
}

TEST_CASE("a tapped house ducks and throws stars, one tap at a time") {
    Park park;
    SceneObject* object = park.house->object;
    object->SetLocalScale({0.5f, 0.5f, 1});
    auto* house = object->Add<BuildingInteract>();
    auto* ducks = object->Add<DefaultBuildingTweenAnimation>();
    SceneObject* stars = NewObject("Stars");
    stars->Add<ParticleSystem>()->duration = 1;
    ducks->animRoot = object;
    house->buildingAnimation = ducks;
    house->goEffect = stars->Get<ParticleSystem>();
    PointerEvent finger;

    house->OnClick(finger);
    park.Step(0.15f);
    park.Step(0.01f);
    CHECK(object->LocalScale().y < 0.48f);
    house->OnClick(finger);                      // while it is down: it must not shrink for good
    for (int i = 0; i < 4; ++i) park.Step();
    CHECK(object->LocalScale() == Vec3{0.5f, 0.5f, 1});
    CHECK(object->Children().size() == 1);
    for (int i = 0; i < 6; ++i) park.Step();
    house->OnClick(finger);
    CHECK(object->Children().size() == 2);
    for (int i = 0; i < 20; ++i) park.Step();
    CHECK(object->Children().empty());
}
