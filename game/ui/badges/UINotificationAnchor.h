#pragma once

#include "game/ui/motion/UIElementBaseAnimation.h"

enum class NotificationAnchor { LeftBottom = 0, LeftMiddle = 1, RightBottom = 2, RightMiddle = 3, CenterTop = 4 };

// A place at the edge of the park's screen for the icons of events.
class UINotificationAnchor : public Component {
 public:
    NotificationAnchor anchor = NotificationAnchor::LeftBottom;
    Ref<UIRect> root;                             // receives them
    Ref<UIElementBaseAnimation> anchorAnimation;  // with which they come and go
};
