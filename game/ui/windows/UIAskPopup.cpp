#include "game/ui/windows/UIAskPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIAskPopup) {
    type.Base<UIPopupWindow>();
    type.Operation("OnContinueButtonAction", &UIAskPopup::OnContinueButtonAction);
    type.Operation("OnCloseButtonAction", &UIAskPopup::OnCloseButtonAction);
}
