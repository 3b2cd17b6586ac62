#include "game/start/NotificationsController.h"

#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GameSettings.h"
#include "game/core/SafeSum.h"
#include "game/park/bonus/DailyBonusController.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BusinessKinds.h"
#include "game/player/Player.h"
#include "game/quests/QuestSystem.h"
#include "game/start/AndroidNotificationSystem.h"

static LocalNotification News(const std::string& key, int time) {
    auto text = [&key](const char* part) { return Language::Get(key + part, "Notifications"); };
    return {text(".Title"), text(".Text"), time};
}

NotificationsController::NotificationsController() {
    if (!Player::PushEnabled()) return;
    _notificationSystem = std::make_unique<AndroidNotificationSystem>();
    _notificationSystem->RegisterForNotifications();
    _notificationSystem->CancelAllLocalNotifications();
}

void NotificationsController::ScheduleAllLocalNotifications() {
    if (!Player::PushEnabled()) return;
    ScheduleHeartsRecoveryNotifications();
    if (const DailyBonusController* bonus = DailyBonusController::Instance()) {
        if (bonus->Settings().oldDailyBonus) ScheduleMissingForNDaysNotifications();
        if (bonus->Settings().newDailyBonus) ScheduleDailyBonusNotifications();
    }
    ScheduleBussinesNotifications();
}

void NotificationsController::CancelAllLocalNotifications() {
    if (_notificationSystem) _notificationSystem->CancelAllLocalNotifications();
}
void NotificationsController::ScheduleLocalNotification(const LocalNotification& notification) {
    if (_notificationSystem) _notificationSystem->ScheduleLocalNotification(notification);
}

// --- what there is to tell

void NotificationsController::ScheduleHeartsRecoveryNotifications() {
    int allAreThere = 0;
    if (Player::Instance()->IsWaitingForNextHeart(allAreThere)) ScheduleLocalNotification(News("HeartsRecovered", allAreThere));
}

void NotificationsController::ScheduleMissingForNDaysNotifications() {
    for (int rewardDay : Player::Instance()->GameSettings().rewardDays) ScheduleMissingForNDaysNotification(rewardDay);
}
void NotificationsController::ScheduleMissingForNDaysNotification(int rewardDay) {
    ScheduleLocalNotification(News(FormatText("MissingFor{0}Days", rewardDay), DateTimeUtils::GetCurrentTime() + rewardDay * DateTimeUtils::SECONDS_IN_DAY));
}

// One at a fixed time of the day on which the last present was taken, one a day after the player left, unless they come too
// close.
void NotificationsController::ScheduleDailyBonusNotifications() {
    const DailyBonusController& bonus = *DailyBonusController::Instance();
    const DailyBonusSettings& settings = bonus.Settings();
    const int now = DateTimeUtils::GetCurrentTime();
    const int fixed = SafeSum(DateTimeUtils::UnixTimeToLocalTime(bonus.lastTime), settings.offsetFixed);
    const int day = bonus.day > settings.circleSize ? 1 : bonus.day;   // after the last one they begin anew
    if (now < fixed && day >= 1 && settings.offsetFixed >= 1) ScheduleLocalNotification(News(FormatText("DailyBonus{0}Day12", day), fixed));
    if (settings.offset24 >= 1 && now + settings.offset24 > SafeSum(fixed, settings.minOffsetDifference))
        ScheduleLocalNotification(News(FormatText("DailyBonus{0}Day24", day), now + settings.offset24));
}

void NotificationsController::ScheduleBussinesNotifications() {
    auto* manager = Business::BuildManager::Instance();
    if (!manager) return;
    for (auto& item : manager->items)
        if (auto* timed = dynamic_cast<Business::TimedBusinessItem*>(item.get())) ScheduleBusinessNotification(*timed);
}
void NotificationsController::ScheduleBusinessNotification(Business::TimedBusinessItem& business) {
    if (business.state != Business::BusinessItem::State::Built || business.Ready()) return;
    ScheduleLocalNotification(News(FormatText("Business{0}", business.name), SafeSum(DateTimeUtils::GetCurrentTime(), business.GetLeftTime())));
}

void NotificationsController::ScheduleBuildingsNotifications() {
    Quests::Chapter* chapter = Quests::QuestSystem::Instance()->GetCurrentChapter();
    Quests::Day* day = chapter ? chapter->GetCurrentDay() : nullptr;
    if (!day) return;
    for (const Quests::Quest* quest : day->Quests)
        if (quest->Status == Quests::Quest::State::Building && quest->GetRemainingTime() > 0)
            ScheduleLocalNotification(News("BuildingRepaired", quest->GetEndTime()));
}
