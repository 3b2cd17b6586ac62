#include "game/publisher/QvSDKManager.h"

#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

void QvSDKManager::OnExit() {
    UIMainController* windows = UIMainController::Instance();
    auto* question = windows ? windows->GetWindow<UIPopupWindow>(UIConstants::POPUP_QUIT_GAME) : nullptr;
    if (question) question->OpenPopup();
}
