/*
 * Checks that movements written only as JSON work together once loaded. Content is given file
 * names with their text, LoadNow reads the folder, and a Clone of the template then moves in the
 * content's world. The second case loads faulty files and looks for the mistakes that tell of
 * them.
 */
#include <doctest/doctest.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/StateMachine.h"
#include "engine/animation/TweenComponent.h"
#include "tests/engine/assets/Content.h"

TEST_CASE("a designer writes movements without any code") {
    Content content({
        {"park/gate.json", R"({
            "type": "Template",
            "components": [
                {"type": "ClipPlayer", "clip": "park/swing", "clips": ["creak"]},
                {"type": "StateMachine", "graph": "lamp"},
                {"type": "MoveTween", "id": "open", "delay": 0.5, "easing": "OutBack", "to": [0, 2],
                 "onComplete": [{"target": ".", "call": "Play", "with": "creak"}]},
                {"type": "ScaleTween", "id": "open", "easing": [[0, 0], [1, 1]], "loops": 2, "loopKind": "YoYo", "to": 2}],
            "children": [{"name": "Wing"}]})"},
        {"park/swing.json", R"({"type": "Clip", "loop": true, "tracks": {"Wing:angles": {"shape": "Linear", "keys": [[0, 0], [1, 90]]}}})"},
        {"park/creak.json", R"({"type": "Clip", "tracks": {"Wing:scale": [[0, 1], [0.1, 1.1], [0.2, 1]]}})"},
        {"park/lamp.json", R"({"type": "StateGraph", "parameters": [{"name": "night", "kind": "Bool"}],
            "states": [{"name": "Day", "transitions": [{"to": "Night", "when": ["night"]}]},
                       {"name": "Night", "clip": "park/creak", "tags": ["Bright"], "transitions": [{"to": "Day", "when": ["!night"], "blend": 0.5}]}]})"},
    });
    content.assets.LoadNow("park");
    // The short names lamp and creak in the template mean files of its own folder. The clone's
    // swing needs no call to start, while its tweens are started by RestartTweens.
    SceneObject* gate = Clone(content.assets.Get<SceneObject>("park/gate"));
    CHECK(content.Mistakes() == "");
    CHECK(RestartTweens(gate, "open") == doctest::Approx(0.8));
    gate->Get<StateMachine>()->SetBool("night", true);
    content.world.RunFor(0.5f);
    // Half a second into swing, which takes 1 second from 0 to 90 degrees.
    CHECK(gate->Child("Wing")->LocalAngles().z == doctest::Approx(45));
    CHECK(gate->Get<StateMachine>()->HasTag("Bright"));
    // 0.5 + 0.35 seconds lie just past the 0.8 that RestartTweens gave, so MoveTween has arrived
    // and its onComplete has started creak.
    content.world.RunFor(0.35f);
    CHECK(gate->LocalPosition() == Vec3{0, 2, 0});
    CHECK(gate->Get<ClipPlayer>()->IsPlaying("creak"));
}

TEST_CASE("mistakes in movements have an address") {
    Content content({{"park/hop.json", "{\"type\": \"Clip\",\n \"tracks\": {\"scale\": [[0, 1]],\n  \"Wing:Sprite.colour\": [[0, 1]]}}"},
                     {"park/lamp.json", "{\"type\": \"StateGraph\",\n \"states\": [{\"name\": \"Day\", \"transitions\": [{\"to\": \"Nigth\"}]}]}"}});
    content.assets.LoadNow("park");
    content.assets.Get<Clip>("park/hop");
    content.assets.Get<StateGraph>("park/lamp");
    std::string mistakes = content.Mistakes();
    CAPTURE(mistakes);
    CHECK(mistakes.find("park/hop.json:3:") != std::string::npos);
    CHECK(mistakes.find("'Nigth', which is no state") != std::string::npos);
}
