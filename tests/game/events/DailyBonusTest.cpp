#include "game/events/bonus/DailyBonusController.h"

#include "game/core/DateTimeUtils.h"
#include "game/story/cutscenes/ActionManager.h"
#include "tests/game/Game.h"

TEST_CASE("the daily presents follow the player's own calendar, and begin again after a missed day") {
    Game game({{"settings/DailyBonusSettings.json", R"({"type": "DailyBonusSettings", "minimalLevel": 3, "circleSize": 3, "cutsceneName": "Board"})"},
               {"settings/ActionsScriptableObjects/Board.json", R"({"type": "QuestObject", "stage": [{"type": "ActionStageNode", "action": [{"type": "PauseNode", "Duration": 0.1}]}]})"}});
    game.now = static_cast<int>(DateTime{2025, 5, 4, 22}.ToSeconds());
    game.Start();
    DailyBonusController& bonus = *DailyBonusController::Instance();
    CHECK_FALSE(bonus.RefreshBonusSystem());   // too new
    CHECK(bonus.day == 0);
    game.Progress().Match3Level = 3;
    CHECK(bonus.RefreshBonusSystem());
    CHECK(ActionManager::Instance()->IsRunning);
    game.world.RunFor(1);
    bonus.ApplyReward(2);
    bonus.ApplyReward(2);                      // once a day
    CHECK(bonus.index == std::vector{2});

    struct Row {
        int hours, zone, day;
        size_t claimed;
    };
    for (auto& row : {Row{1, 0, 0, 1},            // 23:00 of the same day
                      Row{0, 2 * 3600, 2, 1},     // in another country it is tomorrow already
                      Row{24, 2 * 3600, 3, 2},
                      Row{24, 2 * 3600, 1, 0},    // the circle was full
                      Row{48, 2 * 3600, 1, 0}}) {
        CAPTURE(row.hours);
        game.now += row.hours * 3600;
        game.zone = row.zone;
        bonus.RefreshBonusSystem();
        CHECK(bonus.Received.has_value() == (row.day > 0));
        CHECK(bonus.index.size() == row.claimed);
        if (row.day == 0) continue;
        CHECK(bonus.day == row.day);
        bonus.ApplyReward(0);
    }
    StorageController::Instance()->SaveAll(false);
    CHECK(game.SavedByNow()->dailyBonusData.day == 2);
}
