#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/ui/badges/UINotificationAnchor.h"

class SpecialEventItem;
class UIEventNotification;

// The icons of live events at the edges of the park's screen.
class UIEventNotificationController : public Component {
 public:
    std::vector<Ref<UINotificationAnchor>> placements;
    std::map<std::string, Ref<UIEventNotification>> notifications;   // by the events' ids

    void CreateNotification(SpecialEventItem& item);
    void RemoveAllNotifications();
    void HideNotifications();
    void ShowNotifications();
};
