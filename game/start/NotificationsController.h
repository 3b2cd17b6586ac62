#pragma once

#include <memory>
#include <string>

#include "game/core/OneInGame.h"

namespace Business {
class TimedBusinessItem;
}

// A line that the phone shows at a later time, also while the game is closed.
struct LocalNotification {
    std::string notificationTitle, notificationText;
    int scheduledTime = 0;   // seconds since 1970
};

struct INotificationSystem {
    virtual ~INotificationSystem() = default;
    virtual void RegisterForNotifications() = 0;
    virtual void CancelAllLocalNotifications() = 0;
    virtual void ScheduleLocalNotification(const LocalNotification& notification) = 0;
};

// News from the park for a player who is away: written when he leaves, taken back when he returns. Whether he wants them is
// asked when the game starts.
class NotificationsController : public OneInGame<NotificationsController> {
 public:
    NotificationsController();

    void ScheduleAllLocalNotifications();
    void CancelAllLocalNotifications();

    void ScheduleHeartsRecoveryNotifications();
    void ScheduleMissingForNDaysNotifications();
    void ScheduleMissingForNDaysNotification(int rewardDay);
    void ScheduleDailyBonusNotifications();
    void ScheduleBussinesNotifications();
    void ScheduleBusinessNotification(Business::TimedBusinessItem& business);
    void ScheduleBuildingsNotifications();   // spare: not among those of each time
    void ScheduleLocalNotification(const LocalNotification& notification);

 private:
    std::unique_ptr<INotificationSystem> _notificationSystem;   // none when he wants no news
};
