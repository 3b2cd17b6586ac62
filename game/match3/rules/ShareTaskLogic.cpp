#include "game/match3/rules/ShareTaskLogic.h"

#include "game/match3/hud/HUDController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

Routine ShareTaskLogic::FinishLevelRoutine() {
    HUDController::HideHUD();
    HUDController::ShowInventory();
    HUDController::DisableButtons();
    Ref<UIBaseWindow> window = FindWindow(UIConstants::WINDOW_MATCH3_FB_SHARE);
    if (!window) co_return;
    window->OpenWindow();
    co_await Until([window] { return !window || window->IsWindowCompletelyClosed(); });
}
