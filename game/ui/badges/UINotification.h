#pragma once

#include <string>

#include "engine/ui/UIText.h"
#include "game/ui/badges/UINotificationNames.h"

// A badge on a button: how many things wait behind it, or "!" for a single one.
class UINotification : public Component {
 public:
    Ref<SceneObject> notifier;       // what is shown and hidden
    UINotificationNames::Names notificationName = UINotificationNames::Names::MainJournal;
    Ref<UIText> number;
    std::string specialID;

    void Activate(int value);
    void Disable();

    void WhenEnabled() override;
    void WhenStarted() override;
};

// Puts a badge on its object.
class UINotificationSpawner : public Component {
 public:
    UINotificationNames::Names Name = UINotificationNames::Names::MainJournal;
    Ref<UINotification> UINotificationTemplate;

    void WhenCreated() override;
};
