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
    CHECK(level.witness.coins == 10 + 20 + 1 + 1 + 3);   // bombs that lines have made meanwhile are for the eyes
    CHECK(level.witness.coins == level.Coins());         // none was still on its way
    CHECK(level.witness.heard.ends_with("end won "));
    CHECK_FALSE(level.session->isPlaying);
}

// What the live events count.
struct Points : IBombDestroyHandler, IRainbowHandler, ISkipRewardEventHandler {
    int sum = 0, flashes = 0;
    using IBombDestroyHandler::OnBomb;
    using IRainbowHandler::OnRainbow;
    void OnBomb(int radius) override { sum += 10 * (radius + 1); }
    void OnBomb(int radius, IExplosion&, Slot*) override { OnBomb(radius); }
    void OnRainbow() override { sum += 25; }
    void OnRainbow(bool, Slot*) override { ++flashes, OnRainbow(); }
    void OnSkipReward() override { sum += 10 * SessionAssistant::MovesCount(); }
    Points() { Match3Engine::Core::EventSystem::EventManager::AddHandler(this); }
    ~Points() override { Match3Engine::Core::EventSystem::EventManager::RemoveHandler(this); }
};

TEST_CASE("a player in a hurry gets the same coins and points, whenever that is") {
    auto play = [](float patience) {
        Attempt level("vvvvvvv\n.0...0.\n...*...\n.1.....\n.....*.\n.......\nAABA...", {.steps = 19, .coins = 10}, WantCherries);
        Points points;
        level.world.random.Seed(1 + static_cast<uint64_t>(patience * 100));   // other fruit falls each time, but no bomb comes of it before the show
        level.Swap(3, 0, Side::Left);
        REQUIRE(level.logic->IsFinished());
        double start = level.world.clock.gameTime;
        while (level.world.clock.gameTime - start < patience && level.witness.heard.find("won") == std::string::npos) level.Frame();
        Match3Engine::Core::EventSystem::EventManager::Notify<ISkipRewardEventHandler>([](auto& handler) { handler.OnSkipReward(); });
        level.PlayUntil("won", patience < 60 ? 3 : 0);
        return std::pair(level.witness.coins, points.sum);
    };
    const auto all = play(100);
    CHECK(all == std::pair(10 + 18 + 3 + 2 * 3, 10 * 18 + 2 * 10 + 20 + 2 * 25));
    for (float patience = 0; patience < 14; patience += 0.05f) {
        CAPTURE(patience);
        CHECK(play(patience) == all);
    }
}

TEST_CASE("a rainbow that came with the last move goes off like all others") {
    Attempt level("vvvvvvv\n.......\n.......\n.......\nAABA...", {.steps = 1, .coins = 10}, WantCherries);
    level.HoldFruit();
    Points points;
    level.Cell(3, 0)->OnPointerSwap(level.Mode(), Side::Left);
    while (!level.logic->IsFinished()) level.Frame();
    level.field->GetNewRainbow(0, 3, {});
    level.PlayUntil("won");
    CHECK(level.witness.coins == 10 + 3);
    CHECK(points.flashes == 1);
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

TEST_CASE("a cap that bursts in the show brings no moves, as nobody who skips it would get them") {
    Attempt level(kMeadow, {.steps = 3, .coins = 10}, WantCherries);
    level.Swap(3, 0, Side::Left);
    while (level.Moves() == 2) level.Frame();
    level.logic->ApplyGoods(ExtraMoves{5});
    level.PlayUntil("won");
    CHECK(level.witness.coins == 10 + 2);
}
