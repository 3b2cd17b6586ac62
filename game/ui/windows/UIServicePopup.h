#pragma once

#include <string>

#include "engine/ui/UIText.h"
#include "game/ui/windows/UIPopupWindow.h"

// A message with up to two buttons.
class UIServicePopup : public UIPopupWindow {
 public:
    Ref<UIText> titleTextElement, mainTextElement, buttonAcceptedTextElement, buttonDeniedTextElement;
    Ref<SceneObject> buttonAccepted, buttonDenied;

    static void Tell(const std::string& textKey);   // the player, with nothing to decide

    using UIPopupWindow::OpenPopup;
    void OpenPopup(Callback callback, const std::string& titleText, const std::string& buttonAcceptedText,
                   const std::string& buttonDeniedText, const std::string& mainText);
    void ShowMainText(const std::string& mainText);                // an empty one changes nothing
    void ShowAcceptButton(const std::string& buttonAcceptedText);  // an empty caption hides the button
    void ShowDeniedButton(const std::string& buttonDeniedText);

    void OnAcceptButtonClick() { ClosePopupAccepted(); }
    void OnDeniedButtonClick() { ClosePopupDenied(); }
};
