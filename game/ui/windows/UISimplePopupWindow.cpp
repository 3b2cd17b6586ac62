#include "game/ui/windows/UISimplePopupWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UISimplePopupWindow) {
    type.Base<UIPopupWindow>();
    type.Fields<&UISimplePopupWindow::titleTextElement, &UISimplePopupWindow::buttonTextElement>();
    type.Operation("OnAcceptButtonClick", &UISimplePopupWindow::OnAcceptButtonClick);
}

void UISimplePopupWindow::OpenPopup(Callback callback, const std::string& titleText, const std::string& buttonText) {
    OpenPopup(std::move(callback), false);
    if (titleTextElement) titleTextElement->text = titleText;
    if (buttonTextElement) buttonTextElement->text = buttonText;
}
