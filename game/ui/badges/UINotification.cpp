#include "game/ui/badges/UINotification.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/player/GameController.h"
#include "game/quests/journal/UINotificationController.h"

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

static UINotificationController* Badges() {
    GameController* game = GameController::Instance();
    return game ? game->UINotificationController() : nullptr;
}

void UINotification::WhenStarted() {
    Disable();
    auto* badges = Badges();
    if (!badges) return;
    badges->AddNotificationObject(this);
    badges->UpdateNotifications();
}

void UINotification::WhenEnabled() {
    if (auto* badges = Badges()) badges->UpdateNotifications();
}

void UINotification::Activate(int value) {
    notifier->SetActive(true);
    number->text = value == 1 ? "!" : std::to_string(value);
}

void UINotification::Disable() {
    if (notifier) notifier->SetActive(false);
}

void UINotificationSpawner::WhenCreated() { Clone(UINotificationTemplate.Get(), object)->notificationName = Name; }
