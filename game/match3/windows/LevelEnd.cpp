#include "game/match3/windows/LevelEnd.h"

#include "game/economy/bank/UIBankPopup.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/player/GameController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

void LevelEnd::CountFail() {
    GameController& game = *GameController::Instance();
    const std::string& key = LevelLoadController::LevelKey.Get();
    const Match3Type type = LevelLoadController::Match3Type;
    game.SetMatch3Fails(key, type, game.GetMatch3Fails(key, type) + 1);
}

void LevelEnd::AskWayOut(std::function<void()> tryAgain, std::function<void()> exit) {
    Match3Engine::Core::EventSystem::EventManager::NotifyLast<IMatch3TaskLogic>(
        [&](auto& logic) { logic.TryExitFromLevel(tryAgain, exit); });
}

void LevelEnd::OpenTryAgain() {
    UIBaseWindow* window = FindWindow(UIConstants::WINDOW_TRY_LEVEL_AGAIN);
    if (window) window->OpenWindow();
    else GameController::Instance()->QuitMatch3Level();
}

void LevelEnd::GoToBank(const IntConstant& sourceTypeId, const IntConstant& sourceId) {
    HUDController::HideRuroz(false);
    UIBankPopup::Open(sourceTypeId, sourceId, [](const PopupCallbackParameters&) { HUDController::ShowRuroz(false); });
}
