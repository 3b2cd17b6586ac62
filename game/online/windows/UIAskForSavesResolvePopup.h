#pragma once

#include <string>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/ui/windows/UIPopupWindow.h"

// Shows the chosen park alone, and asks whether it is the right one.
class UIAskForSavesResolvePopup : public UIPopupWindow {
 public:
    Ref<UIButton> selectButton;                                  // who opens it says what it does
    Ref<SceneObject> SavePanelServer, SavePanelLocal;            // one at a time
    Ref<UIText> askedQuestion, localLevelText, localCoinsText, serverLevelText, serverCoinsText;

    void ActivateSavePanelServer(bool shown, const std::string& coins, const std::string& level);
    void ActivateSavePanelLocal(bool shown, const std::string& coins, const std::string& level);
    void CloseWindow() override;
};
