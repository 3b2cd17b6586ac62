#pragma once

// Messages that the phone shows while the game is away. There are none yet.
class NotificationsController {
 public:
    void ScheduleAllLocalNotifications() {}
    void CancelAllLocalNotifications() {}
};
