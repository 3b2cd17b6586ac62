/*
 * Runs coroutines against a clock that is moved by hand and checks when and in which order they go
 * on. Stage joins the clock with the Routines and a diary; the small routines above the cases
 * write into the diary before and after their waits. A case starts some of them, moves frame by
 * frame and reads the diary. Start already runs a routine up to its first wait, so text can be
 * there before any frame.
 */
#include "engine/base/Routine.h"

#include <doctest/doctest.h>

#include "engine/base/Log.h"

namespace {

// The clock has to come before the routines, which are built with it.
struct Stage {
    Clock clock;
    Routines routines{clock};
    std::string diary;

    void Frame(float seconds = 0.1f) {
        clock.Advance(seconds);
        routines.RunDue();
        routines.RunEndOfFrame();
    }
    // Reading empties the diary, so each check sees only what was written since the last one.
    std::string Read() { return std::exchange(diary, {}); }
};

template <class Wait>
Routine Say(Stage& stage, std::string before, Wait wait, std::string after) {
    stage.diary += before;
    co_await wait;
    stage.diary += after;
}

Routine Outer(Stage& stage) {
    co_await Say(stage, "(", NextFrame(), ")");
    stage.diary += "outer";
}

Routine Fail(Stage& stage) {
    co_await NextFrame();
    throw std::runtime_error("the ladder fell");
}

// The handle is taken by reference since it is assigned only after Start returns, when the first
// stretch has already run. Stop from inside does not cut the routine off in the middle: it runs on
// to its next wait and ends there.
Routine StopItself(Stage& stage, RoutineHandle& self) {
    co_await NextFrame();
    self.Stop();
    stage.diary += "still here";
    co_await NextFrame();
    stage.diary += "never";
}

Routine WaitFor(Stage& stage, RoutineHandle other) {
    co_await other;
    stage.diary += "then me";
}

// Shows from outside whether the locals of a routine have been destroyed.
struct Flag {
    bool& up;
    explicit Flag(bool& up) : up(up) { up = true; }
    ~Flag() { up = false; }
};
Routine HoldFlag(bool& up) {
    Flag flag(up);
    co_await Seconds(100);
}

}   // namespace

TEST_CASE("the first stretch runs in the call, and waits that end together go on in the order of waiting") {
    Stage stage;
    stage.routines.Start(Say(stage, "a", Seconds(0.15f), "A"));
    stage.routines.Start(Say(stage, "b", Seconds(0.05f), "B"));
    // A negative time still waits for the next frame, so C is missing from the first reading.
    // After 0.2 seconds the three waits are over together and go on in the order they began, not
    // by when each ran out.
    stage.routines.Start(Say(stage, "c", Seconds(-1), "C"));
    CHECK(stage.Read() == "abc");
    stage.Frame(0.2f);
    CHECK(stage.Read() == "ABC");
    CHECK(stage.routines.Count() == 0);
}

TEST_CASE("an inner routine that ends resumes its outer one in the same frame") {
    Stage stage;
    RoutineHandle outer = stage.routines.Start(Outer(stage));
    stage.routines.Start(WaitFor(stage, outer));
    stage.Frame();
    CHECK(stage.Read() == "()outerthen me");
}

TEST_CASE("a condition must hold without a break") {
    Stage stage;
    bool quiet = true;
    stage.routines.Start(Say(stage, "", Held([&] { return quiet; }, 0.35f), "quiet"));
    stage.Frame(), stage.Frame(), stage.Frame();
    quiet = false;
    stage.Frame();
    quiet = true;
    // Quiet time from before the break must not count. From the first quiet frame on, the fourth
    // frame reaches 0.3 seconds, short of 0.35, and the fifth reaches 0.4.
    for (int i = 0; i < 4; ++i) stage.Frame();
    CHECK(stage.Read() == "");
    stage.Frame();
    CHECK(stage.Read() == "quiet");

    stage.routines.Start(Say(stage, "", Held([&] { return quiet; }, 0.35f), "quiet"));
    stage.Frame(), stage.Frame(), stage.Frame();
    quiet = false;   // in the last moment
    stage.Frame();
    CHECK(stage.Read() == "");
}

TEST_CASE("a wait that is kept starts afresh each time") {
    Stage stage;
    // One wait object serves both turns. If it kept the start of its first use, the second stone
    // would follow too early, and the empty reading below rules that out.
    Held rest([] { return true; }, 0.15f);
    auto throwTwice = [](Stage& stage, Held& rest) -> Routine {
        for (const char* stone : {"one ", "two "}) {
            co_await rest;
            stage.diary += stone;
        }
    };
    stage.routines.Start(throwTwice(stage, rest));
    stage.Frame(), stage.Frame(), stage.Frame();
    CHECK(stage.Read() == "one ");
    stage.Frame();
    CHECK(stage.Read() == "");
    stage.Frame();
    CHECK(stage.Read() == "two ");
}

TEST_CASE("game time stands still at scale 0, real time does not") {
    Stage stage;
    stage.clock.SetScale(0);
    stage.routines.Start(Say(stage, "", Seconds(0.1f), "game "));
    stage.routines.Start(Say(stage, "", RealSeconds(0.1f), "real "));
    // A wait of 0 needs no game time to pass, so it ends even though the clock of the game stands
    // still.
    stage.routines.Start(Say(stage, "", Seconds(0), "zero "));
    for (int i = 0; i < 5; ++i) stage.Frame();
    CHECK(stage.Read() == "real zero ");
}

TEST_CASE("stopping a routine releases what it holds, from outside and from inside") {
    Stage stage;
    bool up = false;
    RoutineHandle holding = stage.routines.Start(HoldFlag(up));
    CHECK(up);
    holding.Stop();
    CHECK_FALSE(up);
    // Stopping a routine that has already ended does nothing.
    holding.Stop();

    RoutineHandle self;
    self = stage.routines.Start(StopItself(stage, self));
    for (int i = 0; i < 3; ++i) stage.Frame();
    CHECK(stage.Read() == "still here");
    CHECK(stage.routines.Count() == 0);
}

TEST_CASE("a failing routine is logged and the others go on") {
    Stage stage;
    std::string logged;
    int listener = Log::AddListener([&](const Log::Message& message) { logged += message.text; });
    // Only the printing is turned off; the listener still gets the message. It refers to a local
    // text, so it has to be removed before the case ends.
    Log::Print(false);
    stage.routines.Start(Fail(stage), "Park: Builder");
    stage.routines.Start(Say(stage, "", NextFrame(), "fine"));
    stage.Frame();
    Log::Print(true);
    Log::RemoveListener(listener);
    CHECK(logged == "the ladder fell");
    CHECK(stage.Read() == "fine");
}
