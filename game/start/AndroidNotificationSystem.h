#pragma once

#include "game/start/NotificationsController.h"

// Hands the park's news to the phone. A computer shows none.
class AndroidNotificationSystem : public INotificationSystem {
 public:
    static constexpr const char* PP_ANDROID_LAST_NOTIFICATION_ID = "AndroidLastNotificationId";

    void RegisterForNotifications() override {}
    void CancelAllLocalNotifications() override;
    void ScheduleLocalNotification(const LocalNotification& notification) override;

 private:
    static int GetNextId();   // never used before on this device
};
