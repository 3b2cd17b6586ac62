#include "game/match3/windows/UINoobHelpWindow.h"

#include "engine/base/Describe.h"
#include "game/core/PlayedLevel.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/windows/LevelEnd.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/match3/windows/UITryLevelAgainWindow.h"
#include "game/player/BoostersSettings.h"
#include "game/player/LevelBoostersSettingsPack.h"
#include "game/player/Player.h"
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
    const Player& player = *Player::Instance();
    const LevelBoostersSettingsPack* levels = player.LevelBoosterSettings();
    const auto* help = levels ? levels->GetElement(PlayedLevel::LevelKey.Get(), PlayedLevel::CurrentLevel) : nullptr;
    const int losses = player.GetLosingStreakValue();
    if (!help || !help->IsDue(losses)) return false;
    boosterType = help->GetBoosterType();
    boosterCount = help->boosterCount;
    stage = help->GetStage(losses);
    boosterWindow = object->Get<UIBuyBoosterWindow>();
    tryAgainWindow = UIMainController::Instance()->GetWindow<UITryLevelAgainWindow>();
    if (!tryAgainWindow || player.IsBoosterLocked(boosterType)) return false;

    boosterWindow->SetData(boosterType, player.BoostersSettings()->GetBoosterPrice(boosterType, stage));
    ShowButtons();
    return true;
}

void UINoobHelpWindow::ShowButtons() {
    const bool isOwned = Player::Instance()->GetBoosterCount(boosterType) > 0;
    buyButton->SetActive(!isOwned);
    useButton->SetActive(isOwned);
}

void UINoobHelpWindow::BuyBooster() {
    Player* player = Player::Instance();
    if (!player || !boosterWindow->IsWindowVisible()) return;
    if (player->GetBoosterCount(boosterType) < 1) {
        if (!player->TryBuy3Boosters(boosterType, true, boosterCount, stage)) return ShowBankPopup();
        EventManager::Notify<IBoosterHandler>([&](auto& handler) { handler.BuyBooster(boosterType, 1); });
    }
    EventManager::Notify<INoobHelpHandler>([&](auto& handler) { handler.NoobHelpBoosterUsed(boosterType, 1); });
    boosterWindow->CloseWindow();
    if (!player->IsBoosterSelected(boosterType)) tryAgainWindow->OnBoosterButtonClick(boosterType);
}

void UINoobHelpWindow::ShowBankPopup() {
    LevelEnd::GoToBank(buySourceTypeId, buySourceId, [self = Ref(this)] {
        if (!self) return;
        self->ShowButtons();   // it sells them, too
        self->tryAgainWindow->UpdateBoosters();
    });
}
