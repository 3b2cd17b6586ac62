#pragma once

#include "game/core/GenericConstant.h"
#include "game/ui/windows/UIPopupWindow.h"

// Where coins are bought. Nothing is on sale yet: it tells how to earn them.
class UIBankPopup : public UIPopupWindow {
 public:
    IntConstant buySourceType, buySource;   // from where the player came

    using UIPopupWindow::OpenPopup;
    void OpenPopup(const IntConstant& sourceType, const IntConstant& source, Callback callback, bool queue);

    // The same by its name; without a bank the player comes back at once.
    static void Open(const IntConstant& sourceType, const IntConstant& source, Callback callback);
};
