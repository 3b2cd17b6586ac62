#include "game/events/UIEventNotificationController.h"

#include "engine/base/Describe.h"

DESCRIBE(UIEventNotificationController) {
    type.Base<Component>();
    type.Field("placements", &UIEventNotificationController::placements);
}

void UIEventNotificationController::HideNotifications() {
    for (auto& place : placements)
        if (place && place->anchorAnimation) place->anchorAnimation->HideElement(UIAnimationMode::Default);
}

void UIEventNotificationController::ShowNotifications() {
    for (auto& place : placements)
        if (place && place->anchorAnimation) place->anchorAnimation->ShowElement(UIAnimationMode::Default);
}
