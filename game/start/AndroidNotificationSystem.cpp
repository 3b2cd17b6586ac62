#include "game/start/AndroidNotificationSystem.h"

#include "engine/platform/NativeBridge.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/core/DateTimeUtils.h"

template <class... Args>
static void TellPhone(std::string_view method, const Args&... arguments) {
    try {
        World::Current().Part<NativeBridge>().Class("com.brambu.park.LocalNotifications").Call(method, arguments...);
    } catch (const NativeError&) {   // there is nobody to show them
    }
}

void AndroidNotificationSystem::CancelAllLocalNotifications() { TellPhone("cancelAll"); }

void AndroidNotificationSystem::ScheduleLocalNotification(const LocalNotification& notification) {
    const double delayMilliseconds = 1000. * DateTimeUtils::SecondsUntil(notification.scheduledTime);
    TellPhone("schedule", GetNextId(), notification.notificationTitle, notification.notificationText, delayMilliseconds, "ic_stat_smartphone", "ic_stat_sms");
}

int AndroidNotificationSystem::GetNextId() {
    auto& preferences = World::Current().Part<Preferences>();
    const int id = preferences.GetInt(PP_ANDROID_LAST_NOTIFICATION_ID) + 1;
    preferences.SetInt(PP_ANDROID_LAST_NOTIFICATION_ID, id);
    return id;
}
