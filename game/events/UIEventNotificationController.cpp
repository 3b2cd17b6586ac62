#include "game/events/UIEventNotificationController.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/windows/UIEventNotification.h"

DESCRIBE(UIEventNotificationController) {
    type.Base<Component>();
    type.Field<&UIEventNotificationController::placements>();
}

void UIEventNotificationController::CreateNotification(SpecialEventItem& item) {
    if (item.notificationObject.bundlePath.empty()) return;   // it has none
    UIEventNotification* icon = item.GetNotificationElementPrefab();
    if (!icon) return Log::Error("{} notification is null", item.notificationObject.name);
    const auto place = std::ranges::find_if(placements, [&](auto& each) { return each && each->anchor == item.anchor; });
    if (place == placements.end()) return;
    auto* made = Clone(icon, (*place)->root->object, Keep::LocalPlace);
    made->object->name = item.id;
    notifications[item.id] = made;
    made->Init(item);
}

void UIEventNotificationController::RemoveAllNotifications() {
    for (auto& [id, icon] : notifications) {
        if (!icon) continue;
        icon->object->SetActive(false);   // its place is free at once, for the next one of that name
        Destroy(icon->object);
    }
    notifications.clear();
}

void UIEventNotificationController::HideNotifications() {
    for (auto& place : placements)
        if (place && place->anchorAnimation) place->anchorAnimation->HideElement(UIAnimationMode::Default);
}

void UIEventNotificationController::ShowNotifications() {
    for (auto& place : placements)
        if (place && place->anchorAnimation) place->anchorAnimation->ShowElement(UIAnimationMode::Default);
}
