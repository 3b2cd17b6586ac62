/*
 * Adds tween components to objects, fills their fields from JSON and starts them through
 * RestartTweens, by id, or through Restart and enabling. The first case follows one window through
 * opening and closing, so each check depends on the time run before it. Bell counts the calls that
 * a tween makes when it completes.
 */
#include <doctest/doctest.h>

#include "engine/animation/TweenComponent.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"

namespace {

struct Bell : Component {
    int rings = 0;
    void Ring() { ++rings; }
};

// The component is added before its fields are read, so whatever it does on being added happens
// with default values.
template <class T>
T* AddTween(SceneObject* object, const char* fields) {
    auto* tween = object->Add<T>();
    Reading reading;
    ReadFields(TypeOf(*tween), tween, Json::Parse(fields), reading);
    return tween;
}

}   // namespace

// The binding below names its call as the text "Ring", which this description ties to the method.
DESCRIBE(Bell) {
    type.Base<Component>();
    type.Operation("Ring", &Bell::Ring);
}

TEST_CASE("a window restarts its opening tweens by their name and knows how long they take") {
    World world;
    SceneObject *window = NewObject("Window"), *title = NewObject("Title", window);
    auto* bell = window->Add<Bell>();
    auto* open = AddTween<ScaleTween>(window, R"({"id": "open", "duration": 0.5, "from": 0, "to": 1, "easing": "Linear"})");
    open->onComplete.bindings.push_back({window, "", "Ring", {}});
    AddTween<ScaleTween>(window, R"({"id": "close", "duration": 0.2, "to": 0})");
    AddTween<MoveTween>(window, R"({"id": "open", "loops": -1, "to": [5, 0]})");
    AddTween<MoveTween>(window, R"({"id": "open", "duration": 9, "doNotWait": true, "to": [0, 0]})");
    AddTween<MoveTween>(title, R"({"id": "open", "delay": 0.4, "duration": 0.3, "from": [0, 9], "to": [0, 1]})");

    // Three tweens of the window have this id, but the endless one and the one marked doNotWait
    // add nothing to the time, which leaves 0.5.
    CHECK(RestartTweens(window, "open") == doctest::Approx(0.5));
    // The title below the window ends later, at 0.4 + 0.3 = 0.7.
    CHECK(RestartTweens(window, "open", Where::AndBelow) == doctest::Approx(0.7));
    CHECK(RestartTweens(window, "nothing", Where::AndBelow) == 0);
    CHECK(RestartTweens(nullptr, "open") == 0);
    CHECK(window->LocalScale() == Vec3{0, 0, 0});   // at once, so that no frame shows it whole
    CHECK(title->LocalPosition() == Vec3{0, 9, 0});
    world.RunFor(0.25f);
    CHECK(window->LocalScale().x == doctest::Approx(0.5));
    RestartTweens(window, "open");                  // from the start again, not two at a time
    world.RunFor(0.3f);
    // 0.3 s of the new run's 0.5 s give 0.6. The first run was cut off halfway, so its completion
    // must not ring the bell.
    CHECK(window->LocalScale().x == doctest::Approx(0.6));
    CHECK(bell->rings == 0);
    world.RunFor(0.3f);
    CHECK(bell->rings == 1);
    CHECK(title->LocalPosition() == Vec3{0, 1, 0});
    RestartTweens(window, "close");
    world.RunFor(0.3f);
    // "close" has no "from", so it shrinks from the scale it finds.
    CHECK(window->LocalScale() == Vec3{0, 0, 0});
}

TEST_CASE("a tween's delay can be changed before and while it waits; an ornament moves only while it is shown") {
    World world;
    SceneObject* star = NewObject("Star");
    auto* jump = AddTween<MoveTween>(star, R"({"duration": 0.1, "to": [0, 1]})");
    jump->SetDelay(1);
    CHECK(jump->Restart().Duration() == doctest::Approx(1.1));
    // The wait has already begun and is shortened: 0.2 + 0.1 = 0.3 s, which is over after 0.35 s.
    jump->SetDelay(0.2f);
    world.RunFor(0.35f);
    CHECK_FALSE(jump->IsPlaying());

    auto* spin = AddTween<RotateTween>(star, R"({"by": [0, 0, 360], "duration": 4, "easing": "Linear", "loops": -1, "playWhenEnabled": true})");
    SceneObject* copy = Clone(star);
    CHECK(copy->Get<RotateTween>()->IsPlaying());
    CHECK_FALSE(spin->IsPlaying());   // its fields came after its first moment
    world.RunFor(1);
    // One second of four makes a quarter of 360 degrees.
    CHECK(copy->LocalAngles().z == doctest::Approx(90));
    copy->SetActive(false);
    CHECK_FALSE(copy->Get<RotateTween>()->IsPlaying());
    copy->SetActive(true);
    CHECK(copy->Get<RotateTween>()->IsPlaying());
}
