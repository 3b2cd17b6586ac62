#pragma once

#include "game/ui/windows/UIPopupWindow.h"

// Asks whether the phone may bring news from the park.
class UIPushEnablePopup : public UIPopupWindow {
 public:
    void EnablePushNotifications() { Answer(true); }
    void DisablePushNotifications() { Answer(false); }

 private:
    void Answer(bool accepted);
};
