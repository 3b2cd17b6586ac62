#include "game/ui/windows/UIPopupWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UIPopupWindow) {
    type.Base<UIBaseWindow>();
    type.Operation("ClosePopupAccepted", &UIPopupWindow::ClosePopupAccepted);
    type.Operation("ClosePopupDenied", &UIPopupWindow::ClosePopupDenied);
}

void UIPopupWindow::OpenPopup(Callback callback, bool queue) {
    _callback.Clear();
    AddListener(std::move(callback));
    if (queue) OpenWindowInQueue();
    else OpenWindow();
}

void UIPopupWindow::AddListener(Callback callback) {
    if (callback) _callback.Add(std::move(callback));
}

void UIPopupWindow::CloseWindow() {
    _callback.Clear();
    UIBaseWindow::CloseWindow();
}

void UIPopupWindow::CloseWindow(const PopupCallbackParameters& parameters) {
    if (!IsWindowVisible()) return;
    _callback.RaiseAndClear(parameters);
    CloseWindow();
}

void UIPopupWindow::TryCloseWindowByEscapeButton() {
    if (!_preventEscape && IsWindowCompletelyOpen()) ClosePopupDenied();
}
