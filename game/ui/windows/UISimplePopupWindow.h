#pragma once

#include "engine/ui/UIText.h"
#include "game/ui/windows/UIPopupWindow.h"

// A message with one button.
class UISimplePopupWindow : public UIPopupWindow {
 public:
    Ref<UIText> titleTextElement, buttonTextElement;

    using UIPopupWindow::OpenPopup;
    void OpenPopup(Callback callback, const std::string& titleText, const std::string& buttonText);
    void OnAcceptButtonClick() { ClosePopupAccepted(); }
};
