#include "game/match3/windows/LevelEnd.h"

#include "game/core/GameRun.h"
#include "game/core/PlayedLevel.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/events/EventController.h"
#include "game/events/SpecialEventItem.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/hud/HUDController.h"
#include "game/player/Player.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

void LevelEnd::CountFail() {
    Player& player = *Player::Instance();
    const std::string& key = PlayedLevel::LevelKey.Get();
    const Match3Type type = PlayedLevel::Match3Type;
    player.SetMatch3Fails(key, type, player.GetMatch3Fails(key, type) + 1);
}

bool LevelEnd::IsEventOver() {
    const EventController* events = EventController::Instance();
    const SpecialEventItem* own = events ? events->OfThisLevel() : nullptr;
    return own && own->IsEventEnd();
}

void LevelEnd::AskWayOut(std::function<void()> tryAgain, std::function<void()> exit) {
    if (IsEventOver()) return exit();
    Match3Engine::Core::EventSystem::EventManager::NotifyLast<IMatch3TaskLogic>(
        [&](auto& logic) { logic.TryExitFromLevel(tryAgain, exit); });
}

void LevelEnd::OpenTryAgain() {
    UIBaseWindow* window = FindWindow(UIConstants::WINDOW_TRY_LEVEL_AGAIN);
    if (window) window->OpenWindow();
    else GameRun::Instance()->QuitMatch3Level();
}

void LevelEnd::GoToBank(const IntConstant& sourceTypeId, const IntConstant& sourceId, std::function<void()> whenBack) {
    HUDController::HideRuroz(false);
    UIBankPopup::Open(sourceTypeId, sourceId, [whenBack = std::move(whenBack)](const PopupCallbackParameters&) {
        HUDController::ShowRuroz(false);
        if (whenBack) whenBack();
    });
}
