#pragma once

#include <string>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// There is a newer game: an offer, or the only way on.
class UIUpdatePopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_UPDATE_GAME;

    enum class UpdateType { SoftUpdate = 0, HardUpdate = 1 };

    Ref<UIText> updateText;
    Ref<UIButton> skipButton, exitButton;
    std::string storePage;                          // of the game; none as long as it is in no store
    UpdateType updateType = UpdateType::SoftUpdate;   // said before it opens

    void OpenWindow() override;
    void UpdateButtonAction();
    void ExitButtonAction();
    void SkipButtonAction() { ClosePopupAccepted(); }
};
