/*
 * Drives tweens and sequences through a world whose frames the tests advance by hand, then checks
 * places, end calls and their order. A tween is set up by chained calls and moves only when the
 * world runs, apart from Complete, which acts at once. Lamp supplies a colour to tint and a
 * routine that waits for a tween, and the diaries record the order of the calls. Many expected
 * numbers are the running time put through linear easing, so a changed duration or frame length
 * changes them too.
 */
#include <doctest/doctest.h>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/Tintable.h"
#include "engine/scene/World.h"

namespace {

struct Lamp : Component, Tintable {
    Color color{1, 0.5f, 0, 1};
    std::string diary;

    Color Tint() const override { return color; }
    void SetTint(Color tint) override { color = tint; }
    // The tween is taken by value, so the coroutine keeps its own handle while it is suspended.
    Routine WaitFor(Tween tween) {
        co_await tween;
        diary += "arrived ";
    }
};

}   // namespace

DESCRIBE(Lamp) { type.Base<Component>(); }

TEST_CASE("a tween starts from where the object is when it begins, and lands exactly") {
    World world;
    SceneObject* coin = NewObject("Coin");
    std::string diary;
    Tween flight = Tween::Move(coin, {0.1f, 0.7f, 3}, 0.7f).After(0.3f);
    flight.OnStart([&] { diary += "off "; }).Then([&] { diary += "landed "; });
    // The duration includes the wait: 0.3 + 0.7.
    CHECK(flight.Duration() == doctest::Approx(1));
    world.RunFor(0.2f);
    CHECK(flight.IsPlaying());   // although it waits
    CHECK(diary == "");
    // Moved at 0.2 s, while the tween still waits until 0.3 s. The tween must read its start after
    // that, so at 0.4 s x lies between 1 and the goal 0.1, still close to 1.
    coin->SetPosition({1, 0, 0});
    world.RunFor(0.2f);
    CHECK(diary == "off ");
    CHECK(coin->Position().x < 1);
    CHECK(coin->Position().x > 0.5f);
    world.RunFor(0.55f);
    CHECK(flight.IsPlaying());
    world.RunFor(0.05f);
    CHECK_FALSE(flight.IsPlaying());
    // Compared without tolerance: the last step has to set the goal itself, not a sum that
    // rounding leaves beside it.
    CHECK(coin->LocalPosition().x == 0.1f);
    CHECK(coin->LocalPosition().y == 0.7f);
    CHECK(diary == "off landed ");
}

TEST_CASE("a tween and a routine that wait for the same time agree, whatever the frames are") {
    // With frames of 0.07 s the end falls just on the tenth frame, where rounding alone could part
    // the two. A frame of 1 s passes the whole wait at once.
    for (float frame : {1 / 60.f, 1 / 30.f, 0.1f, 0.07f, 1.f}) {
        CAPTURE(frame);
        World world;
        SceneObject* coin = NewObject("Coin");
        auto* lamp = coin->Add<Lamp>();
        struct Waiting {
            // The coroutine keeps a reference to endFrame, so that variable must live until the
            // wait is over.
            static Routine For(float seconds, int64_t& endFrame) {
                co_await Seconds(seconds);
                endFrame = World::Current().clock.frame;
            }
        };
        int64_t routineEnd = 0, tweenEnd = 0;
        lamp->Run(Waiting::For(0.7f, routineEnd));
        Tween::MoveX(coin, 1, 0.7f).Then([&] { tweenEnd = World::Current().clock.frame; });
        world.RunFor(2, frame);
        CHECK(tweenEnd > 0);
        CHECK(tweenEnd == routineEnd);
    }
}

TEST_CASE("a sequence plays its parts in order, in small steps and in one great one") {
    for (float frame : {1 / 60.f, 10.f}) {
        CAPTURE(frame);
        World world;
        SceneObject* coin = NewObject("Coin");
        std::string diary;
        auto note = [&](const char* what) { return [&diary, what] { diary += what; }; };
        // In the sequence's own time: up 0 to 0.2, across 0.2 to 1.2, big 0.3 to 0.8 because Join
        // begins with the part appended before it, a wait until 1.5, the call, down 1.5 to 2.
        // Insert counts from the start of the sequence, so turned runs from 0.1 to 0.15. The outer
        // delay of 0.1 makes 2.1 in all.
        Tween flight = Sequence()
                           .Append(Tween::Move(coin, {0, 1, 0}, 0.2f).Then(note("up ")))
                           .Append(Tween::MoveX(coin, 5, 1).Then(note("across ")))
                           .Join(Tween::Scale(coin, 2, 0.5f).After(0.1f).Then(note("big ")))
                           .Wait(0.3f)
                           .Call(note("call "))
                           .Append(Sequence().Append(Tween::MoveY(coin, 0, 0.5f)).Then(note("down ")))
                           .Insert(0.1f, Tween::Rotate(coin, {0, 0, 90}, 0.05f).Then(note("turned ")))
                           .After(0.1f)
                           .Then(note("end"));
        CHECK(flight.Duration() == doctest::Approx(2.1));
        // 2.05 s less the delay is 1.95 s of the sequence, just short of the end of "down" at 2.
        world.RunFor(frame < 1 ? 2.05f : frame, frame);
        if (frame < 1) CHECK(diary == "turned up big across call ");
        world.RunFor(0.1f, frame);
        // In small steps the calls come in the order in which the parts end. One step over
        // everything goes through the parts by their start instead: up at 0, turned at 0.1, across
        // at 0.2, big at 0.3. The final place is the same either way.
        CHECK(diary == (frame < 1 ? "turned up big across call down end" : "up turned across big call down end"));
        CHECK(coin->Position() == Vec3{5, 0, 0});
        CHECK(coin->LocalScale() == Vec3{2, 2, 2});
        CHECK(coin->Angles() == Vec3{0, 0, 90});
    }
}

TEST_CASE("rounds start over or go there and back, alone and in a sequence") {
    struct Row {
        int times;
        LoopKind kind;
        float after, x;
    };
    // Each round lasts one second. After 1.25 s Restart is a quarter into its second round, at
    // 0.25, while YoYo is a quarter on its way back, at 0.75. After 101.25 s of the endless row
    // 101 rounds are done, an odd number, so it is on its way back as well.
    for (auto& row : {Row{3, LoopKind::Restart, 1.25f, 0.25f}, Row{3, LoopKind::Restart, 3.1f, 1},
                      Row{2, LoopKind::YoYo, 1.25f, 0.75f}, Row{2, LoopKind::YoYo, 2.1f, 0},
                      Row{3, LoopKind::YoYo, 2.25f, 0.25f}, Row{Tween::Endless, LoopKind::YoYo, 101.25f, 0.75f}}) {
        CAPTURE(row.times);
        CAPTURE(row.after);
        World world;
        SceneObject *alone = NewObject("Alone"), *led = NewObject("Led");
        int calls = 0;
        Tween::MoveX(alone, 1, 1).Ease(Easing::Linear).Loop(row.times, row.kind);
        // Two halves make the same movement as the single tween, so both objects must agree, also
        // when the parts are played backwards.
        Sequence()
            .Append(Tween::MoveX(led, 0.5f, 0.5f).Ease(Easing::Linear))
            .Append(Tween::MoveX(led, 1, 0.5f).Ease(Easing::Linear))
            .Call([&] { ++calls; })
            .Loop(row.times, row.kind);
        world.RunFor(row.after, 0.05f);
        CHECK(alone->Position().x == doctest::Approx(row.x));
        CHECK(led->Position().x == doctest::Approx(row.x));
        int rounds = std::min(static_cast<int>(row.after), row.times < 0 ? 1000 : row.times);
        // The call stands at the end of a round and is made only on the way there, not on the way
        // back: 2 finished YoYo rounds make one call, 101 make 51.
        CHECK(calls == (row.kind == LoopKind::YoYo ? (rounds + 1) / 2 : rounds));
    }
}

TEST_CASE("a tween can be killed where it stands, or brought to its end with or without its calls") {
    World world;
    std::string diary;
    auto fly = [&](SceneObject* object) {
        return Sequence()
            .Call([&] { diary += "start "; })
            .Append(Tween::MoveX(object, 1, 1).Ease(Easing::Linear))
            .Append(Tween::MoveY(object, 1, 1))
            .Then([&] { diary += "end "; });
    };
    SceneObject* coin = NewObject("Coin");
    Tween killed = fly(coin);
    world.RunFor(0.5f);
    // Half of the first movement is done, so x stays at 0.5, y never begins and the end call is
    // never made.
    killed.Kill();
    world.RunFor(3);
    CHECK(coin->Position() == Vec3{0.5f, 0, 0});
    // The exchange empties the diary as it reads it, so each check sees only the calls since the
    // last one.
    CHECK(std::exchange(diary, {}) == "start ");

    Tween called = fly(coin).After(1);
    // Completing skips the wait, but still plays all parts in order, the starting call included.
    called.Complete();   // while it still waits
    CHECK(coin->Position() == Vec3{1, 1, 0});
    CHECK(std::exchange(diary, {}) == "start end ");
    CHECK_FALSE(called.IsPlaying());
    // A second Complete must do nothing; a call made here would show in the diary that is checked
    // below.
    called.Complete();

    SceneObject* other = NewObject("Other");
    fly(other).Complete(Callbacks::Skipped);
    CHECK(other->Position() == Vec3{1, 1, 0});
    world.RunFor(3);
    CHECK(diary == "");

    Sequence().OnStart([&] { diary += "gift "; }).Then([&] { diary += "done"; });   // the starting call may be all it does
    world.Frame(0.1f);
    CHECK(diary == "gift done");

    Tween late = Tween::MoveX(coin, 5, 1).Ease(Easing::Linear);
    world.RunFor(0.5f);
    late.After(3);   // too late to matter
    world.RunFor(0.25f);
    // From 1 to 5 in one second, 0.75 s along: 1 + 4 * 0.75 = 4. A delay that still counted would
    // leave x lower.
    CHECK(coin->Position().x == doctest::Approx(4));

    // A handle without a tween accepts the whole chain and never makes the end call, so callers
    // need not ask first.
    Tween none;
    none.After(1).Then([] { FAIL("there is nothing to end"); }).Complete();
    CHECK_FALSE(none.IsPlaying());
}

TEST_CASE("a tween outlives the hiding of its object, and ends without a word when the object is gone") {
    World world;
    SceneObject *coin = NewObject("Coin"), *doomed = NewObject("Doomed");
    Ref<SceneObject> gone = doomed;
    bool called = false;
    Tween lost = Tween::Move(doomed, {1, 0, 0}, 1).Then([&] { called = true; });
    Tween::Move(coin, {1, 0, 0}, 1);
    auto* witness = NewObject("Witness")->Add<Lamp>();
    // The end call is tied to the witness, not to the coin. When the witness is destroyed the call
    // is dropped, but the movement goes on to its end.
    Tween::Move(coin, {1, 0, 0}, 1).Then(witness, [&] { called = true; });
    // Hiding the coin must not stop its tweens: it is never shown again and still reaches x = 1.
    coin->SetActive(false);
    world.RunFor(0.5f);
    DestroyNow(doomed);
    DestroyNow(witness->object);
    CHECK_FALSE(lost.IsPlaying());
    world.RunFor(1);
    CHECK(coin->Position().x == 1);
    CHECK_FALSE(called);
    // A reference to a destroyed object gives a tween that does not play.
    CHECK_FALSE(Tween::Move(gone, {1, 0, 0}, 1).IsPlaying());
}

TEST_CASE("a call of a tween may end it, start others, or fail, and the rest goes on") {
    World world;
    SceneObject* coin = NewObject("Coin");
    int steps = 0, ends = 0;
    Tween self = Tween::MoveX(coin, 1, 1).Then([&] { ++ends; });
    // The tween is killed from within its own step: that step must finish, no other may follow,
    // and the end call stays out.
    self.OnStep([&](float) { ++steps, self.Kill(); });
    // Each end starts the next tween, which has no length either. The new one must wait for a
    // later frame, or the first frame would never return. The function holds itself by reference,
    // so it has to outlive the run.
    std::function<void()> again = [&] { Tween::MoveY(coin, static_cast<float>(++ends), 0).Then(again); };   // without length, for ever
    again();
    // The setter throws at its first step. The tween made after it must still reach its end in the
    // same run.
    Tween::Value(coin, 0.f, 1.f, 1, [](float) { throw std::runtime_error("a faulty setter"); });
    Tween after = Tween::Move(coin, {0, 0, 1}, 0.1f);
    Log::Print(false);
    world.RunFor(0.2f);
    Log::Print(true);
    CHECK(steps == 1);
    // The count includes the link made by again() before the run; the killed tween adds nothing.
    // Both bounds together keep the chain from stalling and from running through many links in a
    // frame.
    CHECK(ends >= 10);
    CHECK(ends < 15);
    CHECK(after.HasEnded());
}

TEST_CASE("time: pauses, the game's own and the player's") {
    World world;
    SceneObject *still = NewObject("Still"), *moving = NewObject("Moving");
    Tween tween = Tween::MoveX(still, 1, 1).Ease(Easing::Linear);
    Tween real = Tween::MoveX(moving, 1, 1).Ease(Easing::Linear).InRealTime();
    world.RunFor(0.25f);
    // With the scale at 0 the ordinary tween stays at 0.25, while the one in real time goes on to
    // 0.5.
    world.clock.SetScale(0);
    world.RunFor(0.25f);
    CHECK(still->Position().x == doctest::Approx(0.25));
    CHECK(moving->Position().x == doctest::Approx(0.5));
    world.clock.SetScale(1);
    // A pause holds the tween where it is: real stays at 0.5 for a quarter of a second and then
    // adds the last 0.25, while the other runs through both quarters.
    real.Pause();
    CHECK_FALSE(real.IsPlaying());
    world.RunFor(0.25f);
    real.Resume();
    world.RunFor(0.25f);
    CHECK(tween.Progress() == doctest::Approx(0.75));
    CHECK(moving->Position().x == doctest::Approx(0.75));
}

TEST_CASE("a routine waits for a tween") {
    World world;
    auto* lamp = NewObject("Lamp")->Add<Lamp>();
    lamp->Run(lamp->WaitFor(Tween::Fade(lamp, 0, 0.5f)));
    world.RunFor(0.45f);
    CHECK(lamp->diary == "");
    world.RunFor(0.1f);
    CHECK(lamp->diary == "arrived ");
    CHECK(lamp->color == Color{1, 0.5f, 0, 0});
    // With an empty tween there is nothing to wait for, so the routine goes on within Run, before
    // any frame.
    lamp->Run(lamp->WaitFor({}));
    CHECK(lamp->diary == "arrived arrived ");
}

TEST_CASE("numbers count up whole and colours cross") {
    World world;
    auto* lamp = NewObject("Lamp")->Add<Lamp>();
    std::vector<int> seen;
    // The start comes from a getter, and the type of the numbers makes the values whole. Linear
    // over three frames of 0.1 s this gives 11, 12, 13. The starting 10 is not reported, and the
    // fourth frame adds nothing.
    Tween::Value(
        lamp, [&] { return 10; }, 13, 0.3f, [&](int coins) { seen.push_back(coins); })
        .Ease(Easing::Linear);
    Tween::Tint(lamp, {0, 0.5f, 1, 0}, 0.2f).Ease(Easing::Linear);
    world.Frame(0.1f);
    // Halfway through 0.2 s, red and alpha have both gone from 1 to 0.5.
    CHECK(lamp->color.r == doctest::Approx(0.5));
    CHECK(lamp->color.a == doctest::Approx(0.5));
    world.RunFor(0.3f, 0.1f);
    CHECK(seen == std::vector{11, 12, 13});
}

TEST_CASE("turning takes the shortest way unless it is told how far") {
    World world;
    SceneObject *hand = NewObject("Hand"), *wheel = NewObject("Wheel");
    hand->SetLocalAngles({0, 0, 350});
    // From 350 to 30 the short way is 40 degrees forward, so a quarter of it reaches 360, which is
    // 0. The long way back would stand at 270.
    Tween::Rotate(hand, {0, 0, 30}, 1).Ease(Easing::Linear);
    // Turn takes the angle as a distance: a quarter of 720 is 180, and two full turns end where
    // they began.
    Tween::Turn(wheel, {0, 0, 720}, 1).Ease(Easing::Linear);
    world.RunFor(0.25f);
    CHECK(hand->LocalAngles().z == doctest::Approx(0).epsilon(0.01));
    CHECK(wheel->LocalAngles().z == doctest::Approx(180).epsilon(0.01));
    world.RunFor(0.8f);
    CHECK(hand->LocalAngles().z == doctest::Approx(30));
    CHECK(std::abs(wheel->LocalAngles().z) < 0.001f);
}

TEST_CASE("a punch swings as far as it is told and comes back; a shake trembles and comes to rest") {
    World world;
    SceneObject* box = NewObject("Box");
    box->SetLocalScale({2, 2, 2});
    // The extremes begin outside the range the box can reach, so the first step replaces them.
    float highest = 0, lowest = 9, widest = 0;
    Tween::Punch(box, Shaken::Scale, {0.5f, 0.5f, 0.5f}, 1, 1, 0.2f).OnStep([&](float) {
        highest = std::max(highest, box->LocalScale().x);
        lowest = std::min(lowest, box->LocalScale().x);
    });
    Tween::Shake(box, Shaken::Angles, {0, 0, 30}, 1).OnStep([&](float) { widest = std::max(widest, std::abs(box->LocalRotation().z)); });
    world.RunFor(1.1f);
    // The swing goes the full 0.5 above the resting 2, then only 0.05 below it, and the checks
    // after the run want exactly the resting values back.
    CHECK(highest == doctest::Approx(2.5).epsilon(0.01));
    CHECK(lowest == doctest::Approx(1.95).epsilon(0.01));
    CHECK(box->LocalScale() == Vec3{2, 2, 2});
    CHECK(widest > 0.05f);
    // The z of a rotation by 30 degrees, read as a quaternion, is the sine of 15 degrees, about
    // 0.259, so this limit keeps the shake within its 30 degrees. The lower one shows that it
    // moved at all.
    CHECK(widest < 0.27f);
    CHECK(box->LocalAngles() == Vec3{});
}

TEST_CASE("a path goes through its points at an even pace") {
    World world;
    std::vector<Vec3> corner{{0, 0}, {3, 0}, {3, 1}};
    Path straight(corner, PathKind::Straight), smooth(corner);
    CHECK(straight.Length() == doctest::Approx(4));
    // At takes a share of the length, not of the points: half of 3 + 1 is 2 units along the first
    // leg.
    CHECK(straight.At(0.5f) == Vec3{2, 0, 0});
    CHECK(smooth.Length() > 4);
    CHECK(smooth.At(0) == corner[0]);
    CHECK(smooth.At(1) == corner[2]);
    float nearest = 9, longestStep = 0, shortestStep = 9;
    // A hundred equal shares must give steps of nearly equal length, also around the bend, and one
    // of the samples must come close to the middle point, which a curve that only cuts the corner
    // would miss.
    for (int i = 0; i < 100; ++i) {
        Vec3 here = smooth.At(static_cast<float>(i) / 100), next = smooth.At(static_cast<float>(i + 1) / 100);
        nearest = std::min(nearest, Distance(here, corner[1]));
        longestStep = std::max(longestStep, Distance(here, next));
        shortestStep = std::min(shortestStep, Distance(here, next));
    }
    CHECK(nearest < 0.03f);
    CHECK(longestStep < shortestStep * 1.3f);
    // A path without length and one without points must still answer, with their only place or
    // with zero, though there is no length to divide by.
    CHECK(Path({{1, 1}, {1, 1}}).At(0.5f) == Vec3{1, 1, 0});
    CHECK(Path().At(0.5f) == Vec3{});

    SceneObject* parent = NewObject("Parent");
    parent->SetPosition({10, 0, 0});
    SceneObject *rocket = NewObject("Rocket", parent), *local = NewObject("Local", parent);
    // Follow places the object in the world, so the parent at x = 10 does not matter. FollowLocal
    // places it relative to the parent, hence 10 + 2 = 12.
    Tween::Follow(rocket, straight, 1, 0.1f).Ease(Easing::Linear);
    Tween::FollowLocal(local, straight, 1).Ease(Easing::Linear);
    world.RunFor(0.5f);
    CHECK(rocket->Position() == Vec3{2, 0, 0});
    CHECK(local->Position() == Vec3{12, 0, 0});
    world.RunFor(0.6f);
    // Only Follow was given the last argument, and only the rocket turns along the path, whose
    // last leg points straight up.
    CHECK(rocket->Angles().z == doctest::Approx(90));
    CHECK(local->Angles() == Vec3{});
}
