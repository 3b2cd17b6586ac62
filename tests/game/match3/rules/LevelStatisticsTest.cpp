#include "game/match3/rules/Match3AnalyiticsController.h"
#include "tests/game/match3/Attempt.h"

TEST_CASE("a level's statistics count what the player did, not the show of his win") {
    Attempt level("vvvvvvv\n.0...0.\n.......\n.......\n.......\n.......\nAABA...", {.steps = 19, .coins = 10}, [](FieldData& data) {
        data.goal1 = {0, 3};
        data.fruits.resize(6);
    });
    auto& statistics = *Match3AnalyiticsController::CreateInstance(true);
    statistics.StartMatch3();
    level.Swap(3, 0, Side::Left);
    REQUIRE(level.logic->IsFinished());
    level.world.RunFor(3);   // the bombs have gone off
    CHECK(statistics.bombs == std::map<int, int>{{0, 0}, {1, 0}, {2, 0}, {3, 0}});
    level.PlayUntil("won");
    level.world.RunFor(1);
    const TrackLevelData& data = statistics.trackData;
    CHECK(data.movesTotal == 19);
    CHECK(data.movesSpent == 1);
}

TEST_CASE("how much of a level's goals was reached") {
    World world;
    auto rate = [](std::initializer_list<std::pair<int, int>> goals) {   // collected, needed
        std::vector<std::unique_ptr<TargetHiddenTask>> tasks;
        std::vector<Ref<CollectingTask>> list;
        for (auto [collected, needed] : goals) {
            tasks.push_back(std::make_unique<TargetHiddenTask>(1, needed, nullptr));
            tasks.back()->SetCollected(collected);
            list.emplace_back(tasks.back().get());
        }
        return Match3AnalyiticsController::GetFinishRate(list);
    };
    CHECK(rate({{5, 10}, {3, 4}}) == doctest::Approx(0.625));
    CHECK(rate({}) == 0);
    CHECK(rate({{0, 0}, {1, 2}}) == doctest::Approx(0.75));
}
