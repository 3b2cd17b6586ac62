#pragma once

#include "game/core/GenericConstant.h"
#include "game/ui/windows/UIPopupWindow.h"

// Where coins are bought. Nothing is on sale yet: it tells how to earn them.
class UIBankPopup : public UIPopupWindow {
 public:
    using UIPopupWindow::OpenPopup;
    // The constants say from where the player came.
    void OpenPopup(const IntConstant& sourceType, const IntConstant& source, Callback callback, bool queue);

    // The same by its name; without a bank the player comes back at once.
    static void Open(const IntConstant& sourceType, const IntConstant& source, Callback callback);

 private:
    IntConstant buySourceType, buySource;
};
