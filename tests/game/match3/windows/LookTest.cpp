#include <cstdlib>

#include "game/match3/goals/PanelCollectingTask.h"
#include "game/match3/hud/GoalSlots.h"
#include "game/match3/hud/UITaskPanelWindow.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/match3/windows/UILevelCompleteWindow.h"
#include "game/match3/windows/UIMatch3TaskWindow.h"
#include "game/match3/windows/UIOutOfMovesWindow.h"
#include "game/match3/windows/UIQuitMatch3Window.h"
#include "game/match3/windows/UITimeUpWindow.h"
#include "tests/game/match3/LevelScreens.h"

// SCREENS_PICTURES=/tmp/screens test-game-match3-windows -tc="every screen*" leaves pictures there to be looked at.
TEST_CASE("every screen around a level shows itself without a mistake, upright and on its side") {
    const char* folder = std::getenv("SCREENS_PICTURES");
    for (Vec2 size : {Vec2{1080, 1920}, Vec2{1920, 1080}}) {
        auto window = folder ? Window::Open({.width = static_cast<int>(size.x), .height = static_cast<int>(size.y)}) : nullptr;
        LevelScreens level(size);
        Screen& screen = level.world.Part<Screen>();
        if (window) screen.ShowIn(window.get());
        auto take = [&](const std::string& name) {
            level.world.RunFor(0.8f);
            CHECK(level.heard == "");
            level.heard.clear();
            if (folder) CHECK(screen.TakePicture().SavePng(Files::Join(folder, name + (size.x > size.y ? "-wide" : "") + ".png")));
        };

        LevelLoadController::Choose(Match3Type::Default, "", 1, 12);
        HUDController::SetLevelNum(12);
        HUDController::SetMovesCount(24);
        HUDController::ResetProgress();
        for (int goal : {1, 3, 16}) HUDController::AddSlotToCollectPanel(goal, 6 * goal);
        HUDController::SetCollectPanelSlotData(3, 18, 18);
        HUDController::SetScore(0.6f);
        take("hud");

        using Tasks = LevelLoadController::LevelTasks;
        const Tasks wanted{{"", {1, 18}}, {"", {3, 12}}, {"", {16, 6}}};
        auto* goals = level.Window<UIMatch3TaskWindow>("TasksForLevel");
        goals->OpenWindow(true);
        GoalSlots::Fill(goals->LevelTasksContainer, goals->LevelTaskTemplate, wanted);
        take("goals");
        auto* offer = level.Window<UIBuyBoosterWindow>("BuyBooster");
        offer->SetData(BoosterType::TwoBombs, 210)->OpenPopup();
        take("booster");
        offer->ClosePopupDenied();
        goals->HideWindowImmediately();

        auto* panel = level.Window<UITaskPanelWindow>("TaskPanel");
        HUDController::HideHUD();
        panel->SetData(wanted);
        panel->OpenWindow();
        take("panel");
        panel->HideWindowImmediately();

        PanelCollectingTask apples(1, 18), lemons(3, 12), honey(16, 6);
        apples.SetCollected(11), lemons.SetCollected(12), honey.SetCollected(2);
        const std::vector<Ref<CollectingTask>> tasks{&apples, &lemons, &honey};
        auto* moves = level.Window<UIOutOfMovesWindow>("OutOfMoves");
        moves->SetData(tasks, 3)->OpenWindow();
        take("moves");
        moves->HideWindowImmediately();
        auto* time = level.Window<UITimeUpWindow>("TimeUp");
        time->SetData(tasks, 3)->OpenWindow();
        take("time");
        time->HideWindowImmediately();

        auto* quit = level.Window<UIQuitMatch3Window>("QuitMatch3PopUp");
        GoalSlots::Clear(quit->TaskItemsContainer);
        quit->SetData(tasks);
        quit->OpenWindow();
        take("quit");
        quit->HideWindowImmediately();
        auto* again = level.Window("TryLevelAgain");
        again->OpenWindow();
        take("again");
        again->HideWindowImmediately();
        HUDController::HideRuroz(false);

        auto* complete = level.Window<UILevelCompleteWindow>("LevelComplete");
        complete->SetData({{SoftCurrencyType::Coins, 34}, {SoftCurrencyType::Stars, 1}}, 20, 14, false);
        complete->OpenWindow();
        take("complete");
        level.world.RunFor(1);
        take("rewards");
        complete->HideWindowImmediately();
        level.Window<UIBoosterUnlockedWindow>("BoosterUnlocked")->SetData(BoosterType::Hammer)->OpenPopup();
        take("unlocked");
        level.Window<UIBoosterUnlockedWindow>("BoosterUnlocked")->ClosePopupAccepted();
        level.Window<UIPopupWindow>("MaxMatch3LevelPopup")->OpenPopup();
        take("last");
        level.Window<UIPopupWindow>("MaxMatch3LevelPopup")->HideWindowImmediately();
        level.Window<UIPopupWindow>("BankPopup")->OpenPopup();
        take("bank");
    }
}
