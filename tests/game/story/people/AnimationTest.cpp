#include "tests/game/story/people/ParkPeople.h"

TEST_CASE("an animation is over when it has been played, and the story hears of it") {
    ParkPeople park;
    auto& anna = park.Put("Anna", {0, 0});
    auto& plays = *anna.AnimController;
    struct Row {
        const char* name;
        int count;
        float time, seconds;
    };
    for (auto& row : {Row{"laugh", 1, 0, 1}, Row{"laugh", 0, 3.2f, 3.2f}, Row{"somersault", 1, 0, 0.5f}}) {
        CAPTURE(row.name);
        plays.PlayAnimation(row.name, row.time, row.count, false);
        CHECK_FALSE(plays.isSetAnimationEnd);
        CHECK(park.SecondsUntil([&] { return plays.isSetAnimationEnd; }) == doctest::Approx(row.seconds).epsilon(0.12));
    }
    // One that gives way to the next does not end that one, and nobody walks meanwhile.
    plays.PlayAnimation("laugh", 0, 1, false);
    park.SecondsUntil([] { return false; }, 0.3f);
    CHECK_FALSE(plays.IsCanMove());
    plays.PlayAnimation("act", 0, 1, false);
    park.Pass();
    CHECK_FALSE(plays.isSetAnimationEnd);
    CHECK(park.SecondsUntil([&] { return plays.isSetAnimationEnd; }) == doctest::Approx(0.5).epsilon(0.1));
    park.SecondsUntil([] { return false; }, 0.1f);
    CHECK(plays.IsCanMove());
}

TEST_CASE("who is out of sight moves once in 61 frames, by the time of all of them") {
    ParkPeople park;
    auto& anna = park.Put("Anna", {0, 0});
    anna.AnimController->skipRateInvisible = 60;
    auto& machine = *anna.AnimController->_animator;
    park.Pass();
    int steps = 0;
    float last = machine.StateProgress(), gone = 0;
    for (int frame = 0; frame < 122; ++frame) {
        park.Pass();
        if (machine.StateProgress() == last) continue;
        ++steps;
        gone = machine.StateProgress() - last;
        last = machine.StateProgress();
    }
    CHECK(steps == 2);
    CHECK(gone == doctest::Approx(61 / 60.f).epsilon(0.01));
}

TEST_CASE("who plays something in the middle of a step stands on both feet meanwhile") {
    ParkPeople park({{"characters/stand.json", R"({"type": "Clip", "length": 1, "loop": true, "tracks": {"angles": [[0, 0]], "scale": [[0, 1], [1, 1.5]]}})"},
                     {"characters/go.json", R"({"type": "Clip", "length": 1, "loop": true, "tracks": {"scale": [[0, 3]]}})"}});
    auto& anna = park.Put("Anna", {0, 0});
    SceneObject& body = *anna.AnimController->_animator->object;
    anna.MovementController->MoveToTarget("c", 2, -1, false);
    park.SecondsUntil([&] { return body.LocalScale().x == 3; }, 2);
    REQUIRE(body.LocalScale().x == 3);
    anna.AnimController->PlayAnimation("laugh", 0, 1, false);
    park.SecondsUntil([] { return false; }, 0.5f);
    CHECK(body.LocalScale().x == 1);
}
