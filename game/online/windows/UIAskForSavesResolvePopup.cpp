#include "game/online/windows/UIAskForSavesResolvePopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIAskForSavesResolvePopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIAskForSavesResolvePopup::selectButton, &UIAskForSavesResolvePopup::SavePanelServer,
                &UIAskForSavesResolvePopup::SavePanelLocal, &UIAskForSavesResolvePopup::askedQuestion,
                &UIAskForSavesResolvePopup::localLevelText, &UIAskForSavesResolvePopup::localCoinsText,
                &UIAskForSavesResolvePopup::serverLevelText, &UIAskForSavesResolvePopup::serverCoinsText>();
}

static void ShowPanel(SceneObject& panel, bool shown, UIText& coinsText, const std::string& coins, UIText& levelText, const std::string& level) {
    panel.SetActive(shown);
    coinsText.text = coins;
    levelText.text = level;
}
void UIAskForSavesResolvePopup::ActivateSavePanelServer(bool shown, const std::string& coins, const std::string& level) {
    ShowPanel(*SavePanelServer, shown, *serverCoinsText, coins, *serverLevelText, level);
}
void UIAskForSavesResolvePopup::ActivateSavePanelLocal(bool shown, const std::string& coins, const std::string& level) {
    ShowPanel(*SavePanelLocal, shown, *localCoinsText, coins, *localLevelText, level);
}

void UIAskForSavesResolvePopup::CloseWindow() {
    UIPopupWindow::CloseWindow();
    selectButton->onClick.listeners.Clear();
    ActivateSavePanelServer(false, "", "");
    ActivateSavePanelLocal(false, "", "");
}
