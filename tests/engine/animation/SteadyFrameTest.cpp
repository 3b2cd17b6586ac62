/*
 * Runs twenty objects that have running tweens, a looping clip and a state machine, and compares
 * the count of memory requests before and after ten seconds of frames. Everything must be set up
 * before the count is taken, since creating a tween does ask for memory.
 */
#include <doctest/doctest.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/StateMachine.h"
#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "tests/support/CountedMemory.h"

TEST_CASE("a frame in which things only move asks for no memory") {
    World world;
    Reading reading;
    Clip clip;
    clip.name = "Idle";
    ReadFields(*FindType("Clip"), &clip, Json::Parse(R"({"loop": true, "tracks": {"angles": [[0, 0], [1, 30], [2, 0]], "scale": [[0, 1], [2, 2]]}})"), reading);
    StateGraph graph;
    ReadFields(*FindType("StateGraph"), &graph, Json::Parse(R"({"parameters": [{"name": "a parameter with a long name"}],
        "states": [{"name": "Idle", "speedParameter": "a parameter with a long name", "transitions": [{"to": "Idle", "when": ["a parameter with a long name > 1"]}]}]})"),
               reading);
    for (int i = 0; i < 20; ++i) {
        SceneObject* object = NewObject("Object");
        // A thousand seconds outlast the eleven that are run, so this tween never ends, while the
        // sequence below starts a new round every 0.2 s.
        Tween::Move(object, {1, 2, 3}, 1000).Ease(Easing::OutElastic).OnStep([](float) {});
        Sequence().Append(Tween::Rotate(object, {0, 0, 90}, 0.1f)).Append(Tween::Punch(object, Shaken::Scale, {1, 1, 1}, 0.1f)).Loop(Tween::Endless);
        object->Add<ClipPlayer>()->Play(&clip);
        object->Add<StateMachine>()->graph = &graph;
    }
    world.RunFor(1);
    CHECK(world.Find<StateMachine>()->StateName() == "Idle");
    size_t before = memoryRequests;
    world.RunFor(10);
    CHECK(memoryRequests == before);
    // The counter must rise here, or the equality above would prove nothing.
    Tween::Move(NewObject("One more"), {}, 1);
    CHECK(memoryRequests > before);
}
