#include "game/ui/badges/UINotification.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/ui/badges/UINotificationBaseController.h"

using Names = UINotificationNames::Names;
DESCRIBE(UINotificationNames::Names) {
    type.Value("MainJournal", Names::MainJournal);
    type.Value("JournalMenu", Names::JournalMenu);
    type.Value("JournalNode", Names::JournalNode);
    type.Value("BusinessMenu", Names::BusinessMenu);
    type.Value("BusinessNode", Names::BusinessNode);
    type.Value("AreasMenu", Names::AreasMenu);
    type.Value("AreasNode", Names::AreasNode);
    type.Value("PhotosMenu", Names::PhotosMenu);
    type.Value("PhotosNode", Names::PhotosNode);
}
DESCRIBE(UINotificationNames) { type.Base<Component>(); }
DESCRIBE(UINotification) {
    type.Base<Component>();
    type.Fields<&UINotification::notifier, &UINotification::notificationName, &UINotification::number,
                &UINotification::specialID>();
}
DESCRIBE(UINotificationSpawner) {
    type.Base<Component>();
    type.Fields<&UINotificationSpawner::Name, &UINotificationSpawner::UINotificationTemplate>();
}

void UINotification::WhenStarted() {
    Disable();
    auto* badges = UINotificationBaseController::Instance();
    if (!badges) return;
    badges->AddNotificationObject(this);
    badges->UpdateNotifications();
}

void UINotification::WhenEnabled() {
    if (auto* badges = UINotificationBaseController::Instance()) badges->UpdateNotifications();
}

void UINotification::Activate(int value) {
    notifier->SetActive(true);
    number->text = value == 1 ? "!" : std::to_string(value);
}

void UINotification::Disable() {
    if (notifier) notifier->SetActive(false);
}

void UINotificationSpawner::WhenCreated() { Clone(UINotificationTemplate.Get(), object)->notificationName = Name; }
