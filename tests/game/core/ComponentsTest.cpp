/*
 * Tries the small helpers for scene objects: random display, spawning, cloning, search by
 * interface, curves, a limited queue of routines and the system's version. Cases that need scene
 * objects declare a World first, since NewObject is not given one. Time passes only through Frame
 * and RunFor, so whatever happens later has to be stepped to before it is checked.
 */
#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"
#include "engine/ui/UIRect.h"
#include "game/content/texts/ILocalize.h"
#include "game/core/AppUtils.h"
#include "game/core/CoroutineQueue.h"
#include "game/core/InstantiateComponent.h"
#include "game/core/InstantiateExtension.h"
#include "game/core/InterfaceExtensions.h"
#include "game/core/RandomGameObject.h"
#include "game/core/SimpleBezierPath.h"
#include "game/core/VantorExtensions.h"

namespace {

// Both a component and an ILocalize, so the search can be asked for the interface and, wrongly,
// for the concrete class.
struct Sign : Component, ILocalize {
    void OnLanguageSwitch() override {}
};
// Leaves a trace of its routines in told: the name on starting, a dot on finishing. Routine 'a'
// throws once the gate opens and so never writes its dot. The wait captures this, so the Runner
// must outlive its routines.
struct Runner : Component {
    std::string told;
    bool isOpen = false;
    Routine Wait(char name) {
        told += name;
        co_await Until([this] { return isOpen; });
        if (name == 'a') throw std::runtime_error("lost");
        told += '.';
    }
};

}   // namespace
DESCRIBE(Sign) { type.Base<Component>(); }
DESCRIBE(Runner) { type.Base<Component>(); }

TEST_CASE("one of several objects shows at a time, or one copy of them") {
    World world;
    SceneObject* owner = NewObject("Owner");
    // Switched off before the components are added, so that nothing is chosen while their lists
    // are still empty.
    owner->SetActive(false);
    auto* shows = owner->Add<RandomGameObject>();
    auto* copies = owner->Add<InstantiateRandomObject>();
    for (int i = 0; i < 3; ++i) shows->objects.push_back(NewObject("Flower", owner)), copies->objects.push_back(NewObject("Seed"));
    copies->localOffset = {1, 2, 3};
    for (int i = 0; i < 5; ++i) {
        owner->SetActive(true);
        world.Frame(0.1f);
        CHECK(std::count_if(shows->objects.begin(), shows->objects.end(), [](auto& one) { return one->IsActive(); }) == 1);
        REQUIRE(copies->spawnedGameObjects.size() == 1);
        CHECK(copies->spawnedGameObjects[0]->LocalPosition().z == 3);
        // Three flowers and a single copied seed. A copy left over from the round before would
        // make it five.
        CHECK(owner->Children().size() == 4);
        owner->SetActive(false);
    }
}

TEST_CASE("an animation makes a thing appear once") {
    World world;
    auto* spring = NewObject("Spring")->Add<InstantiateComponent>();
    spring->object->SetPosition({5, 0, 0});
    spring->m_gameObject = NewObject("Flower");
    spring->m_position = {1, 2, 0};
    spring->Call("InstantiateAsChildTrigger", {});
    // The second trigger must do nothing, as the first has already fired.
    spring->Call("InstantiateTrigger", {});
    REQUIRE(spring->object->Children().size() == 1);
    // The spring stands at x = 5, yet the copy is at 1 and not 6: m_position is a place in the
    // world, not an offset from the parent.
    CHECK(spring->object->Children()[0]->Position().x == 1);
    spring->ResetTrigger();
    spring->InstantiateAsChildTrigger();
    CHECK(spring->object->Children().size() == 2);
}

TEST_CASE("copies stand beside their original, first or last") {
    World world;
    SceneObject* row = NewObject("Row");
    auto* item = NewObject("Item", row)->Add<UIRect>();
    NewObject("Other", row);
    item->object->SetActive(false);
    item->SetAnchoredPosition({7, 8});
    item->SetSizeDelta({30, 40});
    // The copy takes the original's index 0 and pushes Item to 1 and Other to 2.
    CHECK(InstantiateExtension::InstantiateClone(item)->object->SiblingIndex() == 0);
    UIRect* last = InstantiateExtension::InstantiateClone(item, Sibling::SetAsLastSibling);
    CHECK(last->object->SiblingIndex() == 3);
    // The original is inactive; a copy is switched on unless the last argument is false, as it is
    // for the Panel copy below.
    CHECK(last->object->IsActive());
    auto* panel = NewObject("Panel")->Add<UIRect>();
    UIRect* there = InstantiateExtension::InstantiateClone(item, panel, Sibling::SetAsFirstSibling, false);
    CHECK(there->object->Parent() == panel->object);
    CHECK(there->AnchoredPosition().y == 8);
    CHECK(there->Size().x == 30);
    CHECK_FALSE(there->object->IsActive());
}

TEST_CASE("components are found by what they can do, inactive ones too") {
    World world;
    SceneObject* root = NewObject("Root");
    CHECK(InterfaceExtensions::GetInterfacesInChildren<ILocalize>(*root).empty());
    NewObject("Hidden", root)->Add<Sign>();
    root->Children()[0]->SetActive(false);
    root->Add<Sign>();
    // Counts the root's own component and the one on the inactive child.
    CHECK(InterfaceExtensions::GetInterfacesInChildren<ILocalize>(*root).size() == 2);
    CHECK_THROWS_WITH(InterfaceExtensions::GetInterfacesInChildren<Sign>(*root), "Sign is not an interface");
    // The second argument is a bit's number, not a mask: the value has bits 0 and 8 set, but not
    // 9.
    static_assert(VantorExtensions::Contains(0b1'0000'0001, 8) && VantorExtensions::Contains(1, 0) && !VantorExtensions::Contains(0b1'0000'0001, 9));
}

TEST_CASE("a curve begins and ends where it is told to, and leaves the depth alone") {
    Vec3 points[] = {{0, 0, 1}, {0, 0, 2}, {0, 0, 3}};
    SimpleBezierPath::GetPath({0, 0, 9}, {1, 2, 9}, {2, 0, 9}, points);
    // The middle of three points lies at t = 0.5: x = 0.25*0 + 0.5*1 + 0.25*2 = 1 and y = 0.5*2 =
    // 1. Its z stays 2, although the control points say 9.
    CHECK(points[1].x == 1);
    CHECK(points[1].y == 1);
    CHECK(points[1].z == 2);
    SimpleBezierPath::GetPath({1, 1}, {5, 5}, {6, 6}, {2, 3}, points);
    CHECK(points[0].x == 1);
    CHECK(points[2].y == 3);
}

TEST_CASE("only so many routines run at once, and one that fails makes room, too") {
    World world;
    CHECK_THROWS(CoroutineQueue(0, {}));
    auto* runner = NewObject("Runner")->Add<Runner>();
    CoroutineQueue queue(2, [&](Routine routine) { return runner->Run(std::move(routine)); });
    // There is room for two, so 'c' has to wait until one of the others ends.
    for (char name : {'a', 'b', 'c'}) queue.Run(runner->Wait(name));
    world.Frame(0.1f);
    CHECK(runner->told == "ab");
    runner->isOpen = true;
    Log::Print(false);
    world.RunFor(0.1f);
    Log::Print(true);
    // When the gate opens, 'a' fails and its place goes to 'c', which writes its name before the
    // two dots of 'b' and 'c'.
    CHECK(runner->told == "abc..");
}

TEST_CASE("the system's version is what looks like one") {
    World world;
    // Only a number with dots counts as a version. "Android 9" has none, so the whole text comes
    // back.
    for (auto [system, version] : {std::pair{"Android OS 8.1.0 / API-27", "8.1.0"}, {"Android 9", "Android 9"}, {"Linux 6.1", "6.1"}}) {
        world.Part<Device>().system = system;
        CHECK(AppUtils::GetMobileOSVersion() == version);
    }
    CHECK_FALSE(AppUtils::GetAdvertisingId());
    AndroidUtils::OnGetAdvertisingId("", false, "none");
    // An empty answer is still an answer: the value now exists, while before the callback there
    // was none.
    CHECK(*AppUtils::GetAdvertisingId() == "");
}
