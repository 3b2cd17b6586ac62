#include "engine/animation/StateMachine.h"
#include "engine/assets/Template.h"
#include "engine/physics/Collider.h"
#include "game/park/buildings/AnimationObjectsActivator.h"
#include "tests/game/Game.h"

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

TEST_CASE("flowers rustle for those who pass, once for each") {
    Game game({{"resources/States.json", R"({"type": "StateGraph", "parameters": [{"name": "passed", "kind": "Bool"}],
                "states": [{"name": "Rest", "transitions": [{"to": "Rustle", "when": ["passed"]}]},
                           {"name": "Rustle", "clip": "resources/Rustle", "behaviours": [{"type": "SetBoolOnExit", "variableName": "passed"}], "transitions": [{"to": "Rest"}]}]})"},
               {"resources/Rustle.json", R"({"type": "Clip", "length": 0.5, "tracks": {"angles": [[0, 0], [0.5, 0]]}})"},
               {"resources/Flowers.json", R"({"type": "Template", "components": [{"type": "StateMachine", "graph": "resources/States"},
                {"type": "BoxCollider"}, {"type": "AnimatedTriggeredObject", "animators": ["."], "boolValue": "passed", "mask": 2}]})"}});
    auto* flowers = Clone(game.assets.Get<Template>("resources/Flowers")->Root())->Get<StateMachine>();
    SceneObject* passer = NewObject("Passer");
    passer->Add<BoxCollider>();
    auto rustles = [&](float x, int layer) {
        passer->layer = layer;
        passer->SetPosition({x, 0, -3});
        bool any = false;
        for (int i = 0; i < 90; ++i) {
            game.world.Frame(1 / 60.f);
            any |= flowers->StateName() == "Rustle";
        }
        return any;
    };
    CHECK_FALSE(rustles(5, 1));
    CHECK(rustles(0.3f, 1));
    CHECK(flowers->StateName() == "Rest");
    CHECK_FALSE(rustles(0.2f, 1));   // he stands there
    CHECK_FALSE(rustles(5, 1));
    CHECK_FALSE(rustles(0, 0));      // one of those who do not count
    CHECK_FALSE(rustles(5, 1));
    CHECK(rustles(0, 1));
}
