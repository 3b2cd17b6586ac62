#include <limits>

#include "tests/game/match3/Attempt.h"

static void WantCherries(FieldData& data) { data.goal1 = {0, 3}; }

TEST_CASE("an attempt counts from the first move on, however late that comes") {
    Attempt level("AABACCDC", {.steps = 5}, [](FieldData& data) { data.goal1 = {3, 9}; });
    int paid = 0;
    level.logic->OnFirstMoveMaked.Add([&paid] { ++paid; });
    level.world.RunFor(3);
    CHECK_FALSE(level.logic->IsFirstMoveMaked);
    level.Swap(3, 0, Side::Left);
    CHECK(level.logic->IsFirstMoveMaked);
    level.logic->SoftRestart();
    level.Swap(7, 0, Side::Left);
    CHECK(paid == 1);
    CHECK(level.witness.heard == "first move ");
}

TEST_CASE("a level has moves or time, and never neither") {
    struct Row {
        int steps, time, moves;
        bool isTimed;
    };
    LogBook log;
    for (auto [steps, time, moves, isTimed] :
         {Row{20, 0, 20, false}, Row{20, 90, 20, false}, Row{0, 90, std::numeric_limits<int>::max(), true}, Row{0, 0, 50, false}}) {
        CAPTURE(steps);
        CAPTURE(time);
        Attempt level("AABA", {.steps = steps, .time = time}, WantCherries);
        CHECK(level.Moves() == moves);
        CHECK(level.logic->IsTimerSession() == isTimed);
        level.logic->ApplyGoods(ExtraMoves{5});
        CHECK(level.Moves() == (isTimed ? moves : moves + 5));   // and does not turn round
    }
}

TEST_CASE("the last move may still win; else the level is lost, and can be lost again after it was bought off") {
    Attempt won("AABA", {.steps = 1}, WantCherries);
    won.Swap(3, 0, Side::Left);
    won.PlayUntil("won");
    CHECK(won.witness.heard == "first move end won ");
    CHECK(won.logic->FailsCount() == 0);

    Attempt lost("AABACCDCEEFE", {.steps = 1}, [](FieldData& data) { data.goal1 = {4, 3}; });
    lost.Swap(3, 0, Side::Left);
    lost.PlayUntil("no moves");
    CHECK_FALSE(lost.session->isPlaying);
    CHECK(ControlAssistant::IsInputLocked());

    CHECK(lost.logic->ApplyGoods(ExtraBundle{.MovesCount = 1, .HammerCount = 1}));
    CHECK(lost.session->isPlaying);
    CHECK_FALSE(ControlAssistant::IsInputLocked());
    lost.witness.heard.clear();
    lost.Swap(7, 0, Side::Left);
    lost.PlayUntil("no moves");
    CHECK(lost.logic->FailsCount() == 2);

    lost.logic->ApplyGoods(ExtraMoves{1});
    lost.Swap(11, 0, Side::Left);
    lost.PlayUntil("won");
}

TEST_CASE("time runs only once the player has begun, and its end is a loss of its own") {
    Attempt level("AABACCDC", {.time = 2}, [](FieldData& data) { data.goal1 = {3, 9}; });
    level.world.RunFor(5);
    CHECK(level.logic->TimeLeft() == 2);
    level.Swap(3, 0, Side::Left);
    level.PlayUntil("no time", 5);
    CHECK(level.logic->TimeLeft() == 0);
    level.logic->ApplyGoods(ExtraTime{10});
    CHECK(level.session->isPlaying);
    CHECK(level.logic->TimeLeft() == 10);
}

TEST_CASE("a second of the level lasts a second, however long its frames are") {
    for (float rate : {60.f, 61.f, 45.f, 25.f, 7.f}) {
        CAPTURE(rate);
        Attempt level("AABACCDC", {.time = 40}, [](FieldData& data) { data.goal1 = {3, 9}; });
        level.Swap(3, 0, Side::Left);
        const float before = level.logic->TimeLeft();
        level.world.RunFor(20, 1 / rate);
        CHECK(before - level.logic->TimeLeft() == doctest::Approx(20).epsilon(0.01));
        level.session->PauseSession();
        level.world.RunFor(60, 1 / rate);
        CHECK(before - level.logic->TimeLeft() == doctest::Approx(20).epsilon(0.01));
    }
}

TEST_CASE("a won level pays what its row says") {
    using Rewards = std::vector<LevelReward>;
    constexpr auto kCoins = SoftCurrencyType::Coins, kStars = SoftCurrencyType::Stars, kFood = SoftCurrencyType::Food;
    struct Row {
        LevelBalance balance;
        Rewards rewards;
    };
    for (auto& [balance, rewards] : {Row{{.steps = 9, .coins = 30}, {{kCoins, 30}, {kStars, 1}}},
                                     Row{{.steps = 9}, {{kStars, 1}}},
                                     Row{{.steps = 9, .coins = 30, .withoutReward = true}, {{kCoins, 30}}},
                                     Row{{.steps = 9, .coins = 5, .levelRewards = {{kFood, 2}}}, {{kFood, 2}, {kCoins, 5}}},
                                     Row{{.steps = 9, .coins = 5, .levelRewards = {{kCoins, 70}, {kFood, 2}}}, {{kCoins, 5}, {kFood, 2}}}}) {
        Attempt level("AABA", balance, WantCherries);
        auto same = [](const LevelReward& a, const LevelReward& b) { return a.type == b.type && a.count == b.count; };
        CHECK(std::ranges::equal(level.logic->Rewards(), rewards, same));
    }
}
