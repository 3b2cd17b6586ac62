#include "game/match3/rules/ShareTaskLogic.h"

#include "game/match3/hud/HUDController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

Routine ShareTaskLogic::FinishLevelRoutine() {
    HUDController::HideHUD();
    HUDController::ShowInventory();
    HUDController::DisableButtons();
    UIMainController* windows = UIMainController::Instance();
    Ref<UIBaseWindow> window = windows ? windows->GetWindow(UIConstants::WINDOW_MATCH3_FB_SHARE) : nullptr;
    if (!window) co_return;
    window->OpenWindow();
    co_await Until([window] { return !window || window->IsWindowCompletelyClosed(); });
}
