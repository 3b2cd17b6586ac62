#include "game/economy/products/UICurrencyController.h"
#include "game/match3/goals/PanelCollectingTask.h"
#include "game/match3/windows/UILevelCompleteWindow.h"
#include "game/match3/windows/UIOutOfMovesWindow.h"
#include "game/match3/windows/UITimeUpWindow.h"
#include "game/player/ProgressData.h"
#include "tests/game/match3/LevelScreens.h"

static const std::vector<LevelReward> kRewards{{SoftCurrencyType::Coins, 25}, {SoftCurrencyType::Stars, 1}};

TEST_CASE("a win counts once, whether the rewards land first or a button is pressed") {
    for (float seconds : {0.5f, 2.f, 8.f}) {
        CAPTURE(seconds);
        LevelScreens level;
        ProgressData& progress = level.Game().GetProgress();
        auto* won = level.Window<UILevelCompleteWindow>("LevelComplete");
        won->SetData(kRewards, 20, 5, false);
        won->OpenWindow();
        CHECK(progress.Match3Level == 2);   // whatever happens to the phone now
        CHECK(level.Hud().currencyController->GetCurrencyItem(SoftCurrencyType::Coins)->text->text == "300");
        level.world.RunFor(seconds);
        won->ButtonContinueAction();
        won->ButtonContinueAction();   // a double tap
        CHECK(progress.Match3Level == 2);
        CHECK(level.Game().GetCoins() == 325);
        CHECK(level.Game().GetStars() == 1);
        CHECK(SceneLoader::Instance()->CurrentSceneName == "BrambuScene");
        CHECK(level.Hud().currencyController->GetCurrencyItem(SoftCurrencyType::Coins)->text->text == "325");
    }
}

TEST_CASE("coins that were collected are paid when the level itself gives none, also on time") {
    LevelScreens level;
    auto* won = level.Window<UILevelCompleteWindow>("LevelComplete");
    won->SetData({{SoftCurrencyType::Stars, 1}}, 12, 3, true);
    CHECK_FALSE(won->object->Child("Panel/Bonuses/MovesLeft")->IsActive());
    won->OpenWindow();
    won->CompleteLevel();
    CHECK(level.Game().GetCoins() == 315);
    won->OpenWindow();   // once more, with nothing new
    won->CompleteLevel();
    CHECK(level.Game().GetCoins() == 315);
}

TEST_CASE("levels in a row: on to the next one, and from the last one home with all that was won") {
    for (bool isLast : {false, true}) {
        LevelScreens level;
        GameSettings& settings = const_cast<GameSettings&>(level.Game().GameSettings());
        settings.useNextButtonInMatch3 = true;
        settings.maxMatch3Levels = {{Match3Type::Default, "", isLast ? 2 : 9, 0}};
        auto* won = level.Window<UILevelCompleteWindow>("LevelComplete");
        won->SetData(kRewards, 20, 5, false);
        won->OpenWindow();
        CHECK(won->quitButton->IsActive() == isLast);
        CHECK(won->playButton->IsActive() != isLast);
        level.Press(won, isLast ? "Panel/Quit" : "Panel/Next");
        CHECK(level.Game().GetCoins() == 325);
        CHECK(level.Window("TasksForLevel")->IsWindowVisible() != isLast);
        CHECK(LevelLoadController::CurrentLevel == (isLast ? 1 : 2));
    }
}

struct LostLevel : LevelScreens {
    PanelCollectingTask apples{1, 18};
    UIOutOfMovesWindow* moves = Window<UIOutOfMovesWindow>("OutOfMoves");

    void Lose(int times) {
        SessionAssistant::SetMovesCount(0);
        SessionAssistant::main->PauseSession();
        moves->SetData({&apples}, times)->OpenWindow();
        world.RunFor(0.5f);
    }
    static int Shown(const SceneObject* list, const char* name) {
        int count = 0;
        for (const SceneObject* child : list->Children()) count += child->IsActive() && child->name.find(name) == 0;
        return count;
    }
};

TEST_CASE("each loss of one try has the next offer") {
    LostLevel level;
    for (auto [times, price, things] : std::vector<std::tuple<int, const char*, int>>{{0, "90", 1}, {1, "90", 1}, {2, "140", 2}, {3, "190", 3}, {7, "190", 3}}) {
        CAPTURE(times);
        level.Lose(times);
        CHECK(level.TextIn(level.moves, "Panel/Bottom/Buy/Price") == price);
        CHECK(level.Shown(level.moves->BoostersContainer, "Product") == things);
        CHECK(level.Shown(level.moves->PlusesContainer, "Plus") == things - 1);
        CHECK(level.moves->watchVideoButton->IsActive() == (times < 2));
        CHECK(level.moves->_freeCoinsButton->IsActive() == (times > 1));
    }
}

TEST_CASE("a bought offer is paid once, and the level goes on") {
    LostLevel level;
    level.Lose(1);
    level.moves->ButtonPlayAction();
    level.moves->ButtonPlayAction();
    CHECK(level.Game().GetCoins() == 210);
    CHECK(SessionAssistant::MovesCount() == 5);
    CHECK(SessionAssistant::IsPlaying());
    CHECK(level.Game().GetHearts() == 5);

    level.Game().TrySpendCoins(200);
    level.world.RunFor(1);
    level.Lose(2);
    level.moves->ButtonPlayAction();
    CHECK(level.Window("BankPopup")->IsWindowVisible());
    CHECK(level.moves->IsWindowVisible());   // the offer stays
    CHECK_FALSE(SessionAssistant::IsPlaying());
}

TEST_CASE("giving up costs one heart, whatever is pressed after it") {
    LostLevel level;
    level.Lose(1);
    level.moves->ButtonCloseAction();
    level.moves->ButtonCloseAction();
    level.moves->ButtonPlayAction();
    CHECK(level.Game().GetHearts() == 4);
    CHECK(level.Game().GetMatch3Fails() == 1);
    CHECK(level.Game().GetCoins() == 300);
    CHECK(level.Window("TryLevelAgain")->IsWindowVisible());

    auto* time = level.Window<UITimeUpWindow>("TimeUp");
    time->SetData({&level.apples}, 1)->OpenWindow();
    level.world.RunFor(0.5f);
    time->TryCloseWindowByEscapeButton();   // is the same as giving up
    time->ButtonCloseAction();
    CHECK(level.Game().GetHearts() == 3);

    level.Game().GetProgress().Hearts = 1;
    time->SetData({&level.apples}, 1)->OpenWindow();
    time->ButtonCloseAction();
    CHECK(level.Game().GetHearts() == 0);
    CHECK(SceneLoader::Instance()->CurrentSceneName == "BrambuScene");
}
