#pragma once

#include "engine/ui/UIText.h"

// Counts what waits in the inbox, and leads there.
class UIHeartsNotificationElement : public Component {
 public:
    Ref<UIText> heartsMessagesTextElement;

    void UpdateElement(int count);   // hidden when nothing waits
    void OnButtonClick();
};
