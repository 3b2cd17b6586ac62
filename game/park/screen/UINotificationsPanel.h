#pragma once

#include "game/online/friends/UIHeartsNotificationElement.h"
#include "game/ui/lists/UIAdvancedLayoutGroup.h"

// The column beside the park that tells of letters, gifts and offers.
class UINotificationsPanel : public Component {
 public:
    Ref<UIAdvancedLayoutGroup> advancedLayoutGroup;
    Ref<UIHeartsNotificationElement> heartsNotificationElement;
    Ref<SceneObject> mailNotificationElement, saleNotificationContainer;

    void UpdateMailNotifications();
    void OnGotRequestsList(int count) { UpdateHeartsNotifications(count); }
    void UpdateHeartsNotifications(int count);

    void WhenStarted() override;
    void WhenDestroyed() override;
};
