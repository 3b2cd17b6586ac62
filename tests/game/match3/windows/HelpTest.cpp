#include "game/core/PlayedLevel.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/match3/windows/UINoobHelpWindow.h"
#include "game/match3/windows/UITryLevelAgainWindow.h"
#include "game/player/BoostersSettings.h"
#include "game/player/ProgressData.h"
#include "tests/game/match3/LevelScreens.h"

// The player has just given up a hard level once more.
struct HardLevel : LevelScreens {
    GameController& game = Game();
    UITryLevelAgainWindow* again = Window<UITryLevelAgainWindow>("TryLevelAgain");
    UIBaseWindow* help = Window("NoobHelp");

    HardLevel() {
        game.GetProgress().Match3Level = 20;
        PlayedLevel::Choose(Match3Type::Default, "", 20);
    }
    void Lose(int timesInARow) {
        help->HideWindowImmediately();
        again->OpenWindow();
        game.GetProgress().LosingStreak = timesInARow;
        UINoobHelpWindow::OfferWhenDue();
        world.RunFor(0.5f);
    }
};

TEST_CASE("who keeps losing is offered a booster, each time for less") {
    HardLevel level;
    for (auto [losses, price] : std::vector<std::pair<int, const char*>>{{1, ""}, {3, "180"}, {4, ""}, {6, "145"}, {9, "110"}, {12, "110"}}) {
        CAPTURE(losses);
        level.Lose(losses);
        CHECK(level.help->IsWindowVisible() == (*price != 0));
        if (*price) CHECK(level.TextIn(level.help, "Panel/Buy/Button/Price") == price);
    }
    for (auto [opened, played] : {std::pair(10, 20), {20, 19}}) {   // not known yet, or an easy level
        level.game.GetProgress().Match3Level = opened;
        PlayedLevel::Choose(Match3Type::Default, "", played);
        level.Lose(3);
        CHECK_FALSE(level.help->IsWindowVisible());
    }
}

TEST_CASE("what is taken from the help costs what stands there, once, and comes along") {
    HardLevel level;
    level.Lose(6);
    for (int tap = 0; tap < 2; ++tap) level.Press(level.help, "Panel/Buy/Button");
    CHECK(level.game.GetCoins() == 155);
    CHECK(level.game.GetBoosterCount(BoosterType::Lightning) == 3);
    CHECK(level.game.IsBoosterSelected(BoosterType::Lightning));

    level.Lose(9);   // there are some left
    CHECK_FALSE(level.game.IsAnyBoosterSelected());
    CHECK_FALSE(level.help->object->Child("Panel/Buy")->IsActive());
    for (int tap = 0; tap < 2; ++tap) level.Press(level.help, "Panel/Use");
    CHECK(level.game.GetCoins() == 155);
    CHECK(level.game.IsBoosterSelected(BoosterType::Lightning));

    level.game.AddBooster(BoosterType::Lightning, -3);
    level.Lose(3);   // 180 are too many
    level.Press(level.help, "Panel/Buy/Button");
    CHECK(UIBankPopup::Find()->IsWindowVisible());
    CHECK(level.help->IsWindowVisible());
    CHECK(level.game.GetBoosterCount(BoosterType::Lightning) == 0);
    CHECK(level.heard == "");
}
