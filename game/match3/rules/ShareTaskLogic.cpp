#include "game/match3/rules/ShareTaskLogic.h"

#include "game/match3/hud/HUDController.h"
#include "game/online/windows/UIFBSharingWindow.h"
#include "game/ui/windows/UIMainController.h"

Routine ShareTaskLogic::FinishLevelRoutine() {
    HUDController::HideHUD();
    HUDController::ShowInventory();
    HUDController::DisableButtons();
    Ref<UIMatch3FBSharingWindow> window = FindWindow<UIMatch3FBSharingWindow>();
    if (!window) co_return;
    window->SetLevelInfo(_share.levelKey, _share.levelType, _share.levelId);
    window->m_Callback.Clear();
    window->m_Callback.Add([window](const FacebookSdk::Result&) {
        if (window) window->CloseWindow();
    });
    window->OpenWindow();
    co_await Until([window] { return !window || window->IsWindowCompletelyClosed(); });
}
