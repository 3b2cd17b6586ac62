#include "game/ui/badges/UINotificationBaseController.h"

#include <algorithm>

#include "game/ui/badges/UINotification.h"

UINotificationBaseController::~UINotificationBaseController() = default;

UINotificationBaseController::Notifier* UINotificationBaseController::Find(Names name, std::string_view specialID) {
    for (Notifier& notifier : _notificationsList)
        if (notifier.name == name && notifier.specialID == specialID) return &notifier;
    return nullptr;
}

void UINotificationBaseController::AddNotificationObject(UINotification* badge) {
    if (std::find(_objectsList.begin(), _objectsList.end(), badge) == _objectsList.end()) _objectsList.push_back(badge);
}

void UINotificationBaseController::UpdateNotifications() {
    std::erase_if(_objectsList, [](auto& badge) { return !badge; });
    for (auto& badge : std::vector(_objectsList)) {
        const Notifier* notifier = badge ? Find(badge->notificationName, badge->specialID) : nullptr;
        if (!notifier) continue;
        if (notifier->value > 0) badge->Activate(notifier->value);
        else badge->Disable();
    }
}

void UINotificationBaseController::AddNotifier(Names name, int value, std::string_view specialID) {
    Notifier* notifier = Find(name, specialID);
    if (!notifier) return;
    for (Notifier* at = notifier; at; at = at->parent) at->value += value;
    UpdateNotifications();
}

void UINotificationBaseController::RemoveNotifier(Names name, std::string_view specialID) {
    Notifier* notifier = Find(name, specialID);
    if (!notifier) return;
    for (Notifier* above = notifier->parent; above; above = above->parent) above->value = std::max(0, above->value - notifier->value);
    notifier->value = 0;
    UpdateNotifications();
}
