#include "game/online/friends/UIHeartsNotificationElement.h"

#include "engine/base/Describe.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

DESCRIBE(UIHeartsNotificationElement) {
    type.Base<Component>();
    type.Field<&UIHeartsNotificationElement::heartsMessagesTextElement>();
    type.Operation("OnButtonClick", &UIHeartsNotificationElement::OnButtonClick);
}

void UIHeartsNotificationElement::UpdateElement(int count) {
    object->SetActive(count > 0);
    if (count > 0 && heartsMessagesTextElement) heartsMessagesTextElement->text = std::to_string(count);
}

void UIHeartsNotificationElement::OnButtonClick() {
    if (auto* inbox = FindWindow<UIPopupWindow>(UIConstants::POPUP_REQUESTS)) inbox->OpenPopup();
}
