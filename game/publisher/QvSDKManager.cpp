#include "game/publisher/QvSDKManager.h"

#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

void QvSDKManager::OnExit() {
    auto* question = FindWindow<UIPopupWindow>(UIConstants::POPUP_QUIT_GAME);
    if (question) question->OpenPopup();
}
