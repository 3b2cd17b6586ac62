/*
 * Checks StateMachine with graphs read from JSON. Stage makes three clips and a graph and puts a
 * Diary beside the machine. Clips write their pose and their notes into it, and Witness behaviours
 * add a + when entered and a - when left, so one string shows the order of clip events and changes
 * of state. Diary::Read empties that string, so a comparison covers only what came since the last
 * one.
 */
#include <doctest/doctest.h>
#include <fmt/format.h>

#include "engine/animation/StateMachine.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"

namespace {

struct Diary : Component {
    std::string text;
    float pose = 0;
    void Note(const std::string& what) { text += what + " "; }
    std::string Read() { return std::exchange(text, {}); }
};

// Writes down what it hears, and counts for itself how long that took.
struct Witness : StateBehaviour {
    std::string name;
    std::string lead;   // where it leads the machine as soon as it is entered
    float seconds = 0;

    void WhenMade(StateMachine& machine) override { diary = machine.Get<Diary>(); }
    void WhenEntered(StateMachine& machine) override {
        diary->Note("+" + name);
        // Changes the state in the middle of entering, so behaviours listed after this one are not
        // told that they were entered.
        if (!lead.empty()) machine.Play(lead);
    }
    void EachUpdate(StateMachine& machine, float passed) override {
        // The first half stops the count once it is past 2, so a Witness sets the trigger a single
        // time; seconds is not put back when the state is entered again.
        if (seconds <= 2 && (seconds += passed) > 2) machine.SetTrigger("tired");
    }
    void WhenLeft(StateMachine&) override { diary->Note("-" + name); }

    Ref<Diary> diary;
};

// Work is a group: entering it leads on to Dig, though Rest is written first, and its transitions
// hold for whichever of the two is current. A transition without a condition, as in Wave, is taken
// when the clip has played.
const char* const keeper = R"({
    "parameters": [{"name": "forward"}, {"name": "busy", "kind": "Bool"}, {"name": "wave", "kind": "Trigger"},
                   {"name": "tired", "kind": "Trigger"}, {"name": "pace", "value": 2}],
    "states": [
        {"name": "Idle", "clip": "Idle", "behaviours": [{"type": "Witness", "name": "idle"}],
         "transitions": [{"to": "Walk", "when": ["forward > 0.1"]}, {"to": "Work", "when": ["busy"]}]},
        {"name": "Walk", "clip": "Walk", "speedParameter": "pace", "transitions": [{"to": "Idle", "when": ["forward < 0.1"], "after": 1, "blend": 0.2}]},
        {"name": "Wave", "clip": "Wave", "tags": ["BlockMove"], "transitions": [{"to": "Idle"}]},
        {"name": "Work", "start": "Dig", "tags": ["Outside"], "behaviours": [{"type": "Witness", "name": "work"}],
         "transitions": [{"to": "Idle", "when": ["!busy"]}, {"to": "Rest", "when": ["tired"]}],
         "states": [
            {"name": "Rest", "behaviours": [{"type": "Witness", "name": "rest"}]},
            {"name": "Dig", "clip": "Idle", "behaviours": [{"type": "Witness", "name": "dig"}]}]},
        {"name": "Detour", "behaviours": [{"type": "Witness", "name": "detour", "lead": "Walk"}, {"type": "Witness", "name": "never"}]}],
    "fromAny": [{"to": "Wave", "when": ["wave"]}]})";

struct Stage : Reading {
    World world;
    std::vector<std::unique_ptr<Clip>> clips;
    StateGraph graph;
    Diary* diary = NewObject("Keeper")->Add<Diary>();
    StateMachine* machine;
    int mistakes = 0;

    explicit Stage(const char* text = keeper) {
        // The poses start at 0, 10 and 20, so pose tells both which clip plays and how far it is:
        // 10.2 is a fifth into Walk.
        for (auto [name, from, loop] : {std::tuple{"Idle", 0, true}, {"Walk", 10, true}, {"Wave", 20, false}}) {
            auto& clip = clips.emplace_back(std::make_unique<Clip>());
            clip->name = name;
            // Doubled braces are how fmt writes a single one.
            std::string tracks = fmt::format(R"({{"loop": {}, "tracks": {{"Diary.pose": {{"shape": "Linear", "keys": [[0, {}], [1, {}]]}}}},
                "events": [{{"time": 0.5, "call": "Note", "with": "{}!"}}]}})",
                                             loop, from, from + 1, name);
            ReadFields(*FindType("Clip"), clip.get(), Json::Parse(tracks), *this);
        }
        // Must follow the clips, because FindReference looks among them by name and has nothing to
        // give a graph read earlier.
        ReadFields(*FindType("StateGraph"), &graph, Json::Parse(text), *this);
        // Inactive, so that the machine has its graph when it starts and a test can set parameters
        // before that.
        diary->object->SetActive(false);
        machine = diary->object->Add<StateMachine>();
        machine->graph = &graph;
    }
    Object* FindReference(const Json& json, const std::type_info&) override {
        for (auto& clip : clips)
            if (clip->name == json.Text()) return clip.get();
        return nullptr;
    }
    void Report(int, const std::string&) override { ++mistakes; }
};

}   // namespace

DESCRIBE(Diary) {
    type.Base<Component>();
    type.Field<&Diary::pose>();
    type.Operation("Note", &Diary::Note);
}
// The graph names this type in its behaviours, and can set only name and lead.
DESCRIBE(Witness) {
    type.Base<StateBehaviour>();
    type.Fields<&Witness::name, &Witness::lead>();
}

TEST_CASE("parameters lead from state to state, and behaviours hear of it") {
    Stage stage;
    StateMachine& machine = *stage.machine;
    CHECK(stage.mistakes == 0);
    CHECK_FALSE(machine.IsInitialized());
    machine.SetBool("busy", true);   // counts already
    stage.diary->object->SetActive(true);
    CHECK(machine.IsInitialized());
    CHECK(stage.diary->Read() == "+idle ");
    stage.world.Frame(0.1f);
    CHECK(machine.StateName() == "Dig");
    CHECK(machine.HasTag("Outside"));
    // Entering goes from the group inwards, leaving from the inner state outwards, as the last
    // step of this frame sequence shows.
    CHECK(stage.diary->Read() == "-idle +work +dig ");
    // Long enough for a Witness to count past 2 and set tired. Until then Dig has passed 0.5 and
    // 1.5 of its looping clip, hence two notes of Idle, with the next one due only at 2.5.
    stage.world.RunFor(2.2f, 0.1f);
    CHECK(machine.StateName() == "Rest");   // within the group, which hears nothing of it
    CHECK(stage.diary->Read() == "Idle! Idle! -dig +rest ");
    machine.SetBool("busy", false);
    stage.world.Frame(0.1f);
    CHECK(stage.diary->Read() == "-rest -work +idle ");

    SceneObject* copy = Clone(stage.diary->object);   // it has behaviours of its own
    CHECK(copy->Get<Diary>()->Read() == "+idle ");
    CHECK(stage.diary->Read() == "");
}

TEST_CASE("the new state counts by the end of the frame in which its trigger was set, or at once when it is played") {
    Stage stage;
    StateMachine& machine = *stage.machine;
    stage.diary->object->SetActive(true);
    stage.world.Frame(0.1f);
    machine.SetTrigger(NameHash("wave"));
    struct Look {
        // A static function with parameters, since a lambda's captures are gone with the lambda
        // while the routine still waits. seen is held by reference and has to outlive the frame.
        static Routine AtFrameEnd(StateMachine* machine, std::string& seen) {
            co_await EndOfFrame();
            seen = machine->StateName();
        }
    };
    std::string seen;
    machine.Run(Look::AtFrameEnd(&machine, seen));
    stage.world.Frame(0.1f);
    CHECK(seen == "Wave");
    CHECK_FALSE(machine.GetBool("wave"));
    CHECK(machine.HasTag("BlockMove"));
    stage.world.RunFor(1.1f, 0.1f);
    CHECK(machine.StateName() == "Idle");   // its clip has played once

    CHECK(machine.Play("Walk"));
    CHECK(machine.StateName() == "Walk");
    CHECK(machine.StateLength() == 1);
    CHECK(machine.StateSpeed() == 2);
    CHECK(stage.diary->pose == 10);
    CHECK_FALSE(machine.Play("Fly"));
    CHECK(machine.Play("Detour"));          // whose behaviour leads on
    CHECK(machine.StateName() == "Walk");
    // detour led on before never had its turn, so never was not entered and yet hears of the
    // leaving. WhenLeft has to be ready for that.
    CHECK(stage.diary->Read() == "+idle -idle Wave! +idle -idle +detour -detour -never ");
}

TEST_CASE("a way that waits for the end of a round carries the rest of a long step into the next state") {
    for (float step : {0.05f, 1.65f}) {
        CAPTURE(step);
        Stage stage;
        StateMachine& machine = *stage.machine;
        stage.diary->object->SetActive(true);
        machine.SetEnabled(false);          // from now on only by hand
        stage.world.RunFor(3);
        CHECK(machine.StateProgress() == 0);
        machine.Play("Walk");
        machine.SetFloat("forward", 1);
        machine.Advance(0.6f);              // at pace 2: a fifth into the second round, which it has to finish
        CHECK(stage.diary->pose == doctest::Approx(10.2));
        machine.SetFloat("forward", 0);
        // Both ways add up to 1.65 seconds, in one long step or 33 short ones. The bound lies a
        // little lower, so that rounding neither adds nor drops a step.
        for (float passed = 0; passed < 1.64f; passed += step) machine.Advance(step);
        CHECK(machine.StateName() == "Idle");
        // Walk stands at 1.2 rounds and needs 0.4 seconds at pace 2 to reach 2. Of 1.65 seconds
        // 1.25 are left for Idle, whose looping clip then shows 0.25.
        CHECK(machine.StateProgress() == doctest::Approx(1.25));
        CHECK(stage.diary->pose == doctest::Approx(0.25));
        CHECK(stage.diary->Read() == "+idle -idle Walk! Walk! +idle Idle! ");
    }
}

TEST_CASE("parameters: what the graph lacks is passed over, a damped one draws near") {
    Stage stage;
    StateMachine& machine = *stage.machine;
    machine.SetFloat("backward", 1);
    CHECK_FALSE(machine.Has("backward"));
    CHECK(machine.GetFloat("backward") == 0);
    CHECK(machine.Parameters().size() == 5);
    CHECK(machine.Parameters()[2].kind == ParameterKind::Trigger);
    for (int frame = 0; frame < 6; ++frame) machine.SetFloat("forward", 3, 0.1f, 1 / 60.f);
    // Six frames of 1/60 make 0.1 seconds, just the damping time, after which 1 - 1/e or 0.632 of
    // the way is done.
    CHECK(machine.GetFloat("forward") == doctest::Approx(3 * 0.632).epsilon(0.01));
    StateMachine* empty = NewObject("Empty")->Add<StateMachine>();
    empty->SetTrigger("wave");
    stage.world.Frame(0.1f);
    CHECK(empty->StateLength() == 0);
    // The Diary comes before the graph, since a Witness fetches it when it is made and writes to
    // it when entered.
    empty->object->Add<Diary>();
    empty->graph = &stage.graph;
    stage.world.Frame(0.1f);
    CHECK(empty->StateName() == "Idle");
}

TEST_CASE("shown again, a machine starts anew with its parameters kept and its triggers forgotten") {
    Stage stage;
    StateMachine& machine = *stage.machine;
    stage.diary->object->SetActive(true);
    machine.SetFloat("forward", 1);
    stage.world.Frame(0.1f);
    CHECK(machine.StateName() == "Walk");
    machine.SetTrigger("wave");
    stage.diary->object->SetActive(false);
    stage.diary->object->SetActive(true);
    CHECK(machine.StateName() == "Idle");
    stage.world.Frame(0.1f);
    // forward was kept and leads to Walk again; a wave still set could have led to Wave instead.
    CHECK(machine.StateName() == "Walk");
    stage.diary->object->SetActive(false);
    // Remembered until the machine is shown, and then takes the place of the first state.
    machine.Play("Wave");                   // asked of a hidden one
    stage.diary->object->SetActive(true);
    CHECK(machine.StateName() == "Wave");
}

TEST_CASE("a graph tells of ways that lead nowhere and of what it cannot ask") {
    for (const char* text : {R"({"states": [{"name": "A", "transitions": [{"to": "B"}]}]})",
                             R"({"states": [{"name": "A"}], "fromAny": [{"to": "A", "when": ["ready"]}]})"}) {
        StateGraph graph;
        // A plain Reading throws at a mistake, while Stage's Report only counts, so that the graph
        // below can show two at once.
        Reading reading;
        CHECK_THROWS(ReadFields(*FindType("StateGraph"), &graph, Json::Parse(text), reading));
    }
    Stage stage(R"({"parameters": [{"name": "a"}], "states": [{"name": "A", "transitions": [
        {"to": "A", "when": ["a > b"]}, {"to": "A", "when": [""]}]}]})");
    CHECK(stage.mistakes == 2);
}
