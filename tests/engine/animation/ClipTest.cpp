/*
 * Checks clips, written as JSON and played by a ClipPlayer, against what the scene shows at chosen
 * moments. Stage builds a small world; its Add reads a clip and hands it to the player, and the
 * world's RunFor or Frame lets time pass. One Face sits on the player's object and one on its
 * child, where they take the values of the tracks and note what the events call.
 */
#include <doctest/doctest.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/Animated.h"
#include "engine/scene/Tintable.h"
#include "engine/scene/World.h"

namespace {

// Clips reach fields and operations by the names given in DESCRIBE below; changes and heard are
// left out there and only record what happened.
struct Face : Component, Tintable, Animated {
    Color color;
    float shine = 0;
    std::string mood = "calm";
    Ref<Asset> picture;
    int changes = 0;
    std::string heard;

    Color Tint() const override { return color; }
    void SetTint(Color tint) override { color = tint; }
    void WhenAnimated() override { ++changes; }
    void Say(const std::string& what) { heard += what + " "; }
    void Leave() { DestroyNow(object); }
};

struct Faces : Reading {   // finds pictures by their names
    std::vector<std::unique_ptr<Asset>> pictures;
    std::vector<std::string> mistakes;
    // The same name gives the same asset, made at its first mention. Behind unique_ptr the assets
    // keep their addresses while the vector grows, so pointers handed out earlier stay good.
    Object* FindReference(const Json& json, const std::type_info&) override {
        for (auto& picture : pictures)
            if (picture->name == json.Text()) return picture.get();
        pictures.push_back(std::make_unique<Asset>());
        pictures.back()->name = json.Text();
        return pictures.back().get();
    }
    void Report(int line, const std::string& mistake) override { mistakes.push_back(std::to_string(line) + " " + mistake); }
};

// Members are made in this order, so the world stands before the objects, and chip before its
// child body. Tracks without a path and the events arrive at voice, on the player's own object;
// face is reached through Body.
struct Stage {
    World world;
    Faces reading;
    std::vector<std::unique_ptr<Clip>> clips;
    SceneObject* chip = NewObject("Chip");
    SceneObject* body = NewObject("Body", chip);
    Face* face = body->Add<Face>();
    Face* voice = chip->Add<Face>();
    ClipPlayer* player = chip->Add<ClipPlayer>();

    Clip* Add(const char* name, const char* text) {
        auto clip = std::make_unique<Clip>();
        std::string error;
        ReadFields(*FindType("Clip"), clip.get(), Json::Parse(text, &error), reading);
        CHECK(error == "");
        clip->name = name;
        player->clips.push_back(clip.get());
        clips.push_back(std::move(clip));
        return clips.back().get();
    }
};

}   // namespace

DESCRIBE(Face) {
    type.Base<Component>();
    type.Fields<&Face::color, &Face::shine, &Face::mood, &Face::picture>();
    type.Operation("Say", &Face::Say);
    type.Operation("Leave", &Face::Leave);
}

TEST_CASE("a clip moves places, colours and any field, and calls operations on the way") {
    Stage stage;
    stage.chip->SetLocalPosition({0, 0, 7});
    stage.Add("Jump", R"({"tracks": {
        "position": {"shape": "Linear", "keys": [[0, [0, 0]], [1, [2, 4]]]},
        "scale": {"shape": "Linear", "keys": [[0, 1], [1, [3, 1, 1]]]},
        "Body:angles": {"shape": "Linear", "keys": [[0, 0], [1, 90]]},
        "Body:alpha": {"shape": "Linear", "keys": [[0, 1], [1, 0]]},
        "Body:Face.shine": [[0, 0], [0.5, 8], [1, 0]],
        "Body:Face.mood": [[0, "glad"], [0.75, "proud"]],
        "Body:Face.picture": [[0, "open"], [0.4, "shut"]],
        "Body:Face.enabled": [[0.9, false]]},
        "events": [{"time": 1, "call": "Say", "with": "end"}, {"time": 0, "call": "Say", "with": "start"}]})");
    CHECK(stage.player->Play("Jump") == 1);
    CHECK(stage.face->mood == "glad");   // its first picture shows at once
    stage.world.RunFor(0.5f);
    // Half way from 0 to 2 and from 0 to 4. The keys give only x and y, so z keeps its 7.
    CHECK(stage.chip->LocalPosition() == Vec3{1, 2, 7});
    // The single 1 of the first key stands for all three axes, so x is half way from 1 to 3.
    CHECK(stage.chip->LocalScale() == Vec3{2, 1, 1});
    CHECK(stage.body->LocalAngles().z == doctest::Approx(45));
    CHECK(stage.face->color.a == doctest::Approx(0.5));
    CHECK(stage.face->shine == doctest::Approx(8));
    CHECK(stage.face->picture->name == "shut");
    CHECK(stage.face->changes > 0);
    CHECK(stage.voice->heard == "start ");
    CHECK(stage.player->Playing() == "Jump");
    stage.world.RunFor(0.55f);
    // Events fire by their time and not in the order written, and the one at the very end is still
    // called.
    CHECK(stage.voice->heard == "start end ");
    CHECK(stage.chip->LocalPosition() == Vec3{2, 4, 7});
    CHECK(stage.face->mood == "proud");
    CHECK_FALSE(stage.face->IsEnabled());
    CHECK_FALSE(stage.player->IsPlaying());
    CHECK(stage.player->Playing() == "");
    CHECK(stage.reading.mistakes.empty());
}

TEST_CASE("mistakes in a clip are told by line, and the rest of it plays") {
    Stage stage;
    Log::Print(false);
    stage.Add("Odd", R"({"tracks": {
        "Face.height": [[0, 1]],
        "Hat.color": [[0, 1]],
        "wobble": [[0, 1]],
        "scale": [0, 1],
        "Hat:scale": [[0, 2]],
        "Face.shine": [[0, 5]]}})");
    // The four are the unknown field, the unknown component, the unknown track and the scale
    // without proper keys. Hat:scale is not among them, since reading has no object in which to
    // look for Hat.
    CHECK(stage.reading.mistakes.size() == 4);
    CHECK(stage.reading.mistakes[0].starts_with("2 "));
    stage.player->Play("Odd");
    CHECK(stage.voice->shine == 5);
    CHECK(stage.player->Play("Missing") == 0);
    Log::Print(true);
}

TEST_CASE("clips follow each other: at once, at the end of a round, or flowing over") {
    Stage stage;
    stage.Add("Idle", R"({"loop": true, "tracks": {"Face.shine": {"shape": "Linear", "keys": [[0, 0], [0.5, 1]]}}})");
    stage.Add("Hide", R"({"tracks": {"Face.shine": {"shape": "Linear", "keys": [[0, 10], [0.25, 11]]}}})");
    ClipPlayer& player = *stage.player;
    player.Play("Idle");
    // Two and a half rounds of 0.5 seconds, so Idle has 0.25 seconds of its third round left.
    stage.world.RunFor(1.25f, 0.05f);
    CHECK(stage.voice->shine == doctest::Approx(0.5));
    CHECK(player.Queue("Hide") == 0.25f);
    CHECK(player.Queue("Idle") == 0.5f);
    stage.world.RunFor(0.2f, 0.05f);
    CHECK(player.IsPlaying("Idle"));
    stage.world.RunFor(0.15f, 0.05f);   // 0.1 of it into the next
    CHECK(player.IsPlaying("Hide"));
    // Of 0.35 seconds Idle still took 0.25. The other 0.1 is 0.4 of Hide's length: 10 + 0.4.
    CHECK(stage.voice->shine == doctest::Approx(10.4));
    stage.world.RunFor(0.25f, 0.25f);
    CHECK(player.IsPlaying("Idle"));
    // One step crosses the border: 0.15 finishes Hide, and 0.1 is a fifth of Idle's 0.5.
    CHECK(stage.voice->shine == doctest::Approx(0.2));

    player.CrossFade("Hide");
    stage.world.RunFor(0.1f, 0.05f);    // half way from 0.2 to 10.4
    // The mean of 0.2 and 10.4. Idle stands still while it fades; running on, it would be at 0.4
    // and the mean at 5.4.
    CHECK(stage.voice->shine == doctest::Approx(5.3));
    player.Queue("Idle");
    player.Play("Hide");                // forgets what was queued
    stage.world.RunFor(1, 1);
    // Idle loops, so had it stayed in the queue, something would still be playing.
    CHECK_FALSE(player.IsPlaying());
    player.Queue("Hide");               // nothing to wait for
    CHECK(player.IsPlaying("Hide"));
    player.Stop("Idle");
    CHECK(player.IsPlaying("Hide"));
    player.Stop("Hide");
    CHECK_FALSE(player.IsPlaying());
}

TEST_CASE("what flows over into its mirror image turns round at once and never grows thin") {
    Stage stage;
    stage.Add("Turned", R"({"tracks": {"scale": [[0, [-3, 1, 1]], [1, [-3, 1, 1]]]}})");
    stage.player->CrossFade("Turned");
    // A straight blend from 1 to -3 would pass through 0. Here the sign changes in the first frame
    // and only the size grows; after 0.32 seconds the blend is over.
    for (int frame = 0; frame < 8; ++frame) {
        stage.world.Frame(0.04f);
        CHECK(stage.chip->LocalScale().x <= -1);
    }
    CHECK(stage.chip->LocalScale().x == -3);
}

TEST_CASE("a state can be frozen, run backwards or faster") {
    Stage stage;
    Clip* flash = stage.Add("Flash", R"({"tracks": {"Face.shine": {"shape": "Linear", "keys": [[0, 0], [1, 1]]}},
        "events": [{"time": 0, "call": "Say", "with": "first"}, {"time": 0.8, "call": "Say", "with": "late"}]})");
    stage.player->Play("Flash");
    stage.world.RunFor(0.5f);
    ClipState& state = *stage.player->State("Flash");
    CHECK(state.time == doctest::Approx(0.5));
    CHECK(state.Length() == 1);
    state.time = state.speed = 0;
    stage.world.RunFor(2);
    CHECK(stage.voice->shine == 0);
    CHECK(stage.player->IsPlaying("Flash"));
    CHECK(stage.voice->heard == "first ");
    stage.voice->heard.clear();
    // Played backwards it begins at the end: 0.25 seconds at -2 lead from 1 to 0.5, and the events
    // come in reverse, late before first.
    stage.player->Play(flash, -2);
    CHECK(stage.voice->shine == 1);
    stage.world.RunFor(0.25f);
    CHECK(stage.voice->shine == doctest::Approx(0.5));
    stage.world.RunFor(0.3f);
    CHECK_FALSE(stage.player->IsPlaying());
    CHECK(stage.voice->heard == "late first ");
}

TEST_CASE("what is asked of a hidden object plays when it is shown; hiding ends what plays") {
    Stage stage;
    stage.Add("Idle", R"({"loop": true, "tracks": {"Face.shine": [[0, 0], [1, 1]]}})");
    stage.player->clip = stage.Add("Appear", R"({"tracks": {"Face.shine": [[0, 5], [1, 6]]}})");
    stage.chip->SetActive(false);
    CHECK(stage.player->Play("Idle") == 1);
    CHECK_FALSE(stage.player->IsPlaying());   // nobody who waits for its end waits for ever
    stage.world.RunFor(0.5f);
    stage.chip->SetActive(true);
    // What was asked for while hidden wins over the player's own clip, and starts at 0 although
    // half a second has passed. It is used up by this, so the next showing starts Appear.
    CHECK(stage.player->IsPlaying("Idle"));
    CHECK(stage.player->State("Idle")->time == 0);
    stage.chip->SetActive(false);
    stage.chip->SetActive(true);
    CHECK(stage.player->IsPlaying("Appear"));
    SceneObject* copy = Clone(stage.chip);
    CHECK(copy->Get<ClipPlayer>()->IsPlaying("Appear"));
}

TEST_CASE("an event may start another clip or destroy the object whose clip it is") {
    Stage stage;
    stage.Add("End", R"({"tracks": {"Face.shine": [[0, 1], [1, 2]]}, "events": [{"time": 0.5, "call": "Leave"}, {"time": 0.6, "call": "Say", "with": "no"}]})");
    stage.Add("Again", R"({"length": 0.1, "events": [{"time": 0.1, "call": "Play", "with": "Again"}, {"time": 0, "call": "Say", "with": "x"}]})");
    stage.player->Play("Again");
    stage.world.RunFor(0.55f, 0.1f);
    CHECK(stage.player->IsPlaying("Again"));
    // A round adds two characters, so 6 stand for at least three rounds.
    CHECK(stage.voice->heard.size() >= 6);
    Ref<SceneObject> chip = stage.chip;
    stage.player->Play("End");
    // One step passes both events. Leave destroys chip, and the player with it, in the middle of
    // that step, so afterwards only the Ref may be asked, not stage.voice or stage.player.
    stage.world.RunFor(1, 1);
    CHECK_FALSE(chip);
    stage.world.RunFor(1);
}
