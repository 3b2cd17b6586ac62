#pragma once

#include "game/ui/windows/UIPopupWindow.h"

// A question with yes and no; what it asks stands in its template.
class UIAskPopup : public UIPopupWindow {
 public:
    void OnContinueButtonAction() { ClosePopupAccepted(); }
    void OnCloseButtonAction() { ClosePopupDenied(); }
};
