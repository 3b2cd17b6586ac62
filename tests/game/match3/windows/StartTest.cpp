#include "engine/base/TypeInfo.h"
#include "game/core/PlayedLevel.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/match3/windows/UIMatch3TaskWindow.h"
#include "game/match3/windows/UITryLevelAgainWindow.h"
#include "game/player/BoostersSettings.h"
#include "game/player/ProgressData.h"
#include "tests/game/match3/LevelScreens.h"

using Match3Engine::Core::EventSystem::EventManager;

struct BoosterEar : IBoosterHandler {
    std::string heard;
    BoosterEar() { EventManager::AddHandler(this); }
    ~BoosterEar() override { EventManager::RemoveHandler(this); }
    void BuyBooster(BoosterType type, int count) override { heard += NameOf(type) + std::to_string(count) + " "; }
};

TEST_CASE("boosters before a level are chosen, bought or still locked") {
    LevelScreens level;
    BoosterEar ear;
    GameController& game = level.Game();
    game.GetProgress().Match3Level = 21;   // the third one opens at 41
    game.AddBooster(BoosterType::Lightning, 1);
    auto* goals = level.Window<UIMatch3TaskWindow>("TasksForLevel");
    auto* offer = level.Window<UIBuyBoosterWindow>("BuyBooster");
    goals->OpenWindow(false);
    auto shows = [&](const char* path) { return goals->object->Child(std::string("Panel/Boosters/") + path)->IsActiveInScene(); };

    level.Press(goals, "Panel/Boosters/Lightning");
    CHECK(game.IsBoosterSelected(BoosterType::Lightning));
    CHECK(shows("Lightning/State/Mark"));
    level.Press(goals, "Panel/Boosters/Lightning");
    CHECK_FALSE(game.IsBoosterSelected(BoosterType::Lightning));
    CHECK(shows("Lightning/State/Count"));

    level.Press(goals, "Panel/Boosters/DynamiteAndLightning");
    CHECK_FALSE(offer->IsWindowVisible());
    CHECK_FALSE(shows("DynamiteAndLightning/State"));

    level.Press(goals, "Panel/Boosters/TwoBombs");
    REQUIRE(offer->IsWindowVisible());
    CHECK(level.TextIn(offer, "Panel/Bottom/Buy/Price") == "210");
    level.Press(offer, "Panel/Bottom/Buy");
    CHECK(game.GetCoins() == 90);
    CHECK(game.GetBoosterCount(BoosterType::TwoBombs) == 3);
    CHECK(game.IsBoosterSelected(BoosterType::TwoBombs));
    CHECK(ear.heard == "TwoBombs1 ");

    game.UseBooster(BoosterType::Lightning);
    level.world.RunFor(0.5f);
    level.Press(goals, "Panel/Boosters/Lightning");
    level.Press(offer, "Panel/Bottom/Buy");   // 180 are too many
    CHECK(UIBankPopup::Find()->IsWindowVisible());
    CHECK(game.GetCoins() == 90);
    CHECK_FALSE(game.IsBoosterSelected(BoosterType::Lightning));

    goals->CloseWindow();
    CHECK_FALSE(game.IsAnyBoosterSelected());
}

TEST_CASE("a booster that a film has paid for comes along, but not into another try") {
    LevelScreens level;
    level.Game().GetProgress().Match3Level = 13;
    const PopupCallbackParameters watched{PopupCallbackType::WatchVideo};
    auto* goals = level.Window<UIMatch3TaskWindow>("TasksForLevel");
    auto* again = level.Window<UITryLevelAgainWindow>("TryLevelAgain");
    again->ProcessBuyPopupCallback(BoosterType::Lightning, watched);
    CHECK_FALSE(level.Game().IsAnyBoosterSelected());
    goals->ProcessBuyPopupCallback(BoosterType::Lightning, watched);
    CHECK(level.Game().IsBoosterSelected(BoosterType::Lightning));
    goals->ProcessBuyPopupCallback(BoosterType::Hammer, {PopupCallbackType::Accepted});   // sold elsewhere
    CHECK(level.Game().GetBoosterCount(BoosterType::Hammer) == 0);
}

TEST_CASE("a track with an end counts its steps") {
    LevelScreens level;
    auto* goals = level.Window<UIMatch3TaskWindow>("TasksForLevel");
    GameSettings& settings = const_cast<GameSettings&>(level.Game().GameSettings());
    settings.AddMaxMatch3Level(Match3Type::Event, "snow", 5);
    settings.AddMaxMatch3Level(Match3Type::Event, "rain", 1);
    struct Row {
        Match3Type type;
        const char *key, *title;
    };
    for (const Row& row : {Row{Match3Type::Default, "", "Level 1"}, Row{Match3Type::Event, "snow", "Step 1 of 4"}, Row{Match3Type::Event, "rain", "Level 1"}}) {
        PlayedLevel::Choose(row.type, row.key, 1);
        goals->OpenWindow(false);
        CHECK(level.TextIn(goals, "Panel/Ribbon/Title") == row.title);
    }
}

TEST_CASE("who leaves a level leaves no board that plays on") {
    LevelScreens level;
    REQUIRE(SessionAssistant::IsPlaying());
    level.Game().QuitMatch3Level();
    CHECK_FALSE(SessionAssistant::IsPlaying());
    CHECK_FALSE(level.Game().IsMatch3Entered());
    level.Game().QuitMatch3Level();   // a second tap
    level.world.RunFor(1);
    CHECK(level.heard == "");
}

TEST_CASE("prices and levels of boosters") {
    World world;
    BoostersSettings settings;
    CHECK(settings.boosterItems.size() == kBoosterTypes);
    settings.boosterItems = {{.type = BoosterType::Hammer, .minMatch3Level = 7, .autoReward = true, .price = {150, 120, 90}},
                             {.type = BoosterType::Bomb, .minMatch3Level = 7, .autoReward = true, .price = {200}},
                             {.type = BoosterType::Warhead}};
    BoosterType unlocked;
    CHECK(settings.IsNewBoosterUnlocked(7, unlocked));
    CHECK(unlocked == BoosterType::Hammer);
    CHECK_FALSE(settings.IsNewBoosterUnlocked(8, unlocked));
    CHECK(unlocked == BoosterType::Lightning);
    CHECK(settings.GetBoosterItem(BoosterType::Hammer)->Price(5) == 90);
    CHECK(settings.GetBoosterPriceSingle(BoosterType::Bomb) == 67);
    for (BoosterType unpriced : {BoosterType::Warhead, BoosterType::Dynamite}) CHECK(settings.GetBoosterPrice(unpriced) == 9999);
}
