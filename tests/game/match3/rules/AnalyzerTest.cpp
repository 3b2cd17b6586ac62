#include <map>

#include "game/match3/chipsets/CountWeightChipset.h"
#include "game/match3/goals/PanelCollectingTask.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/rules/Analyzer.h"
#include "game/match3/rules/CollectLevelLogic.h"
#include "game/player/ProgressData.h"
#include "tests/game/match3/LevelScreens.h"

TEST_CASE("who has lost a level often gets more of a wanted colour, or less of a rare one") {
    LevelScreens level;
    auto& logic = dynamic_cast<CollectLevelLogic&>(*SessionAssistant::logic.Get());
    struct Row {
        int difficulty, losses;
        std::vector<int> goals;
        std::map<int, float> before, after;
    };
    const std::map<int, float> three{{0, 100}, {1, 80}, {3, 120}}, lighter{{0, 100}, {1, 60}, {3, 120}};
    for (const Row& row : {Row{90, 7, {3}, three, three},
                           {90, 8, {3}, three, {{0, 100}, {1, 80}, {3, 180}}},
                           {70, 99, {3}, three, three},                         // this one never helps
                           {0, 99, {3}, three, three},
                           {55, 2, {8, 3, 0}, three, {{0, 100}, {1, 80}, {3, 180}}},   // jam has no help of its own; one colour is enough
                           {50, 1, {2, 22}, three, lighter},                     // a colour that does not come
                           {50, 1, {8}, three, lighter},
                           {50, 1, {21}, {{0, 100}, {1, 100}, {2, 4}}, {{0, 100}, {1, 100}, {2, 4}}}}) {
        CAPTURE(row.difficulty);
        CAPTURE(row.goals);
        level.Game().GetProgress().Fails = row.losses;
        LevelLoadController::currLevelBalance = std::make_shared<LevelBalance>(LevelBalance{.d = row.difficulty});
        logic.TaskList.clear();
        for (int goal : row.goals) logic.TaskList.push_back(std::make_shared<PanelCollectingTask>(goal, 9));
        ChipSet::SetChipset(std::make_shared<CountWeightChipset>());
        for (auto [id, weight] : row.before) ChipSet::AddChip(id, static_cast<int>(weight));
        logic.GetMatch3MiniLogic<Analyzer>()->StartLevel();
        for (auto [id, weight] : row.after) CHECK(ChipSet::GetProbability(id) == weight);
    }
}

TEST_CASE("help depends on the losses of the track that is played") {
    LevelScreens level;
    auto& logic = dynamic_cast<CollectLevelLogic&>(*SessionAssistant::logic.Get());
    LevelLoadController::currLevelBalance = std::make_shared<LevelBalance>(LevelBalance{.d = 50});
    logic.TaskList = {std::make_shared<PanelCollectingTask>(0, 9)};
    PlayedLevel::Choose(Match3Type::Event, "SongFair", 1);
    auto weightAfter = [&](int mainLosses, int ownLosses) {
        level.Game().GetProgress().Fails = mainLosses;
        level.Game().SetMatch3Fails("SongFair", Match3Type::Event, ownLosses);
        ChipSet::SetProbability(0, 100);
        logic.GetMatch3MiniLogic<Analyzer>()->StartLevel();
        return ChipSet::GetProbability(0);
    };
    CHECK(weightAfter(9, 0) == 100);
    CHECK(weightAfter(0, 1) == 150);
}
