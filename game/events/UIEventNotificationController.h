#pragma once

#include <vector>

#include "game/ui/badges/UINotificationAnchor.h"

// The icons of live events at the edges of the park's screen.
class UIEventNotificationController : public Component {
 public:
    std::vector<Ref<UINotificationAnchor>> placements;

    void HideNotifications();
    void ShowNotifications();
};
