#include "game/match3/windows/UINoobHelpWindow.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/levels/LevelBoostersSettingsPack.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/windows/BoostersSettings.h"
#include "game/match3/windows/LevelEnd.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/match3/windows/UITryLevelAgainWindow.h"
#include "game/player/GameController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(UINoobHelpWindow) {
    type.Base<Component>();
    type.Fields<&UINoobHelpWindow::buyButton, &UINoobHelpWindow::useButton, &UINoobHelpWindow::buySourceTypeId,
                &UINoobHelpWindow::buySourceId>();
    type.Operation("BuyBooster", &UINoobHelpWindow::BuyBooster);
}

void UINoobHelpWindow::OfferWhenDue() {
    auto* window = UIMainController::Instance()->GetWindow<UIBuyBoosterWindow>(UIConstants::WINDOW_NOOB_HELP);
    auto* help = window ? window->object->Get<UINoobHelpWindow>() : nullptr;
    if (help && help->Init()) window->OpenWindow();
}

// Whether this level helps after so many losses, and with a booster that the player knows.
bool UINoobHelpWindow::Init() {
    const GameController& game = *GameController::Instance();
    const LevelBoostersSettingsPack* levels = game.LevelBoosterSettings();
    const auto* help = levels ? levels->GetElement(LevelLoadController::LevelKey.Get(), LevelLoadController::CurrentLevel) : nullptr;
    const int losses = game.GetLosingStreakValue();
    if (!help || !help->IsDue(losses)) return false;
    boosterType = help->GetBoosterType();
    boosterCount = help->boosterCount;
    stage = help->GetStage(losses);
    boosterWindow = object->Get<UIBuyBoosterWindow>();
    tryAgainWindow = UIMainController::Instance()->GetWindow<UITryLevelAgainWindow>();
    if (!tryAgainWindow || game.IsBoosterLocked(boosterType)) return false;

    boosterWindow->SetData(boosterType, game.BoostersSettings()->GetBoosterPrice(boosterType, stage));
    const bool isOwned = game.GetBoosterCount(boosterType) > 0;
    buyButton->SetActive(!isOwned);
    useButton->SetActive(isOwned);
    return true;
}

void UINoobHelpWindow::BuyBooster() {
    GameController* game = GameController::Instance();
    if (!game || !boosterWindow->IsWindowVisible()) return;
    if (game->GetBoosterCount(boosterType) < 1) {
        if (!game->TryBuy3Boosters(boosterType, true, boosterCount, stage)) return ShowBankPopup();
        EventManager::Notify<IBoosterHandler>([&](auto& handler) { handler.BuyBooster(boosterType, 1); });
    }
    EventManager::Notify<INoobHelpHandler>([&](auto& handler) { handler.NoobHelpBoosterUsed(boosterType, 1); });
    boosterWindow->CloseWindow();
    if (!game->IsBoosterSelected(boosterType)) tryAgainWindow->OnBoosterButtonClick(boosterType);
}

void UINoobHelpWindow::ShowBankPopup() { LevelEnd::GoToBank(buySourceTypeId, buySourceId); }
