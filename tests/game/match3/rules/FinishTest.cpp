#include "tests/game/match3/Attempt.h"

static constexpr const char* kMeadow = "vvvvvvv\n.......\n.......\n.......\n.......\n.......\nAABA...";

static void WantCherries(FieldData& data) {
    data.goal1 = {0, 3};
    data.fruits.resize(6);
}

TEST_CASE("each move that is left becomes a bomb that pays; the rest of the board goes off before") {
    Attempt level("vvvvvvv\n.0...1.\n...*...\n.......\n.......\n.......\nAABA...", {.steps = 21, .coins = 10}, WantCherries);
    level.Swap(3, 0, Side::Left);
    CHECK(level.logic->IsFinished());
    CHECK(ControlAssistant::IsInputLocked());
    level.PlayUntil("won");
    CHECK(level.Moves() == 0);
    CHECK(level.witness.coins >= 10 + 20 + 1 + 1 + 3);   // and for the bombs that lines have made meanwhile
    CHECK(level.witness.coins == level.Coins());         // none was still on its way
    CHECK(level.witness.heard.ends_with("end won "));
    CHECK_FALSE(level.session->isPlaying);
}

// Nothing falls, so nothing new is made, and chance has no say in what lies there.
TEST_CASE("a player in a hurry gets the same coins, whenever that is") {
    auto play = [](float patience) {
        Attempt level("vvvvvvv\n.0...0.\n...*...\n.0.....\n.....*.\n.......\nAABA...", {.steps = 19, .coins = 10}, WantCherries);
        level.HoldFruit();
        level.world.random.Seed(3);
        level.Swap(3, 0, Side::Left);
        REQUIRE(level.logic->IsFinished());
        double start = level.world.clock.gameTime;
        while (level.world.clock.gameTime - start < patience && level.witness.heard.find("won") == std::string::npos) level.Frame();
        Match3Engine::Core::EventSystem::EventManager::Notify<ISkipRewardEventHandler>([](auto& handler) { handler.OnSkipReward(); });
        level.PlayUntil("won", patience < 60 ? 3 : 0);
        return level.witness.coins;
    };
    const int all = play(100);
    CHECK(all == 10 + 18 + 3 + 2 * 3);
    for (float patience = 0; patience < 14; patience += 0.25f) {
        CAPTURE(patience);
        CHECK(play(patience) == all);
    }
}

TEST_CASE("what holds a bomb down keeps it from paying; without coins in the row they begin at none") {
    Attempt level("vvvvv\n0.0..\n.....\nAABA.", {.steps = 1}, WantCherries);
    REQUIRE(level.logic->GetConvertableBombs().size() == 2);
    level.field->field->honey(0, 2) = 1;
    CHECK(level.logic->GetConvertableBombs().size() == 1);
    CHECK(level.Coins() == 0);
    level.Swap(3, 0, Side::Left);
    level.PlayUntil("won");
    CHECK(level.witness.coins >= 1);
}

TEST_CASE("a level on time ends without the show") {
    Attempt level(kMeadow, {.time = 60, .coins = 10}, WantCherries);
    level.Swap(3, 0, Side::Left);
    level.PlayUntil("won", 10);
    CHECK(level.witness.coins == 10);
}
