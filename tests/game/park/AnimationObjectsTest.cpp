#include <doctest/doctest.h>

#include "engine/scene/World.h"
#include "game/park/buildings/AnimationObjectsActivator.h"

TEST_CASE("a figure holds only what belongs to its movement") {
    World world;
    auto* hands = NewObject("Hands")->Add<AnimationObjectsActivator>();
    for (const char* name : {"Sweep", "Read", "Sweep"}) hands->animObjects.push_back({name, NewObject(name)});
    auto shown = [&] {
        std::string all;
        for (auto& each : hands->animObjects) all += each.gObject->IsActive() ? '1' : '0';
        return all;
    };
    hands->SetEnabled(false);
    hands->SetEnabled(true);
    CHECK(shown() == "000");
    hands->SetActiveGameObject("Sweep", true);
    CHECK(shown() == "101");
    hands->SetActiveGameObject("Dance", true);
    CHECK(shown() == "000");
    hands->OnlyOneObjActive = false;
    hands->SetActiveGameObject("Read", true);
    hands->SetActiveGameObject("Sweep", true);
    CHECK(shown() == "111");
    hands->SetActiveGameObject("Read", false);
    CHECK(shown() == "101");
}
