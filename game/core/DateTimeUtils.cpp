#include "game/core/DateTimeUtils.h"

#include <chrono>
#include <stdexcept>

#include "engine/scene/World.h"
#include "game/core/SafeSum.h"

using namespace std::chrono;

DateTime DateTime::FromSeconds(int64_t seconds) {
    sys_days days = floor<std::chrono::days>(sys_seconds(std::chrono::seconds(seconds)));
    year_month_day date(days);
    auto rest = static_cast<int>(seconds - static_cast<int64_t>(days.time_since_epoch().count()) * 86400);
    return {int(date.year()), static_cast<int>(unsigned(date.month())), static_cast<int>(unsigned(date.day())), rest / 3600, rest / 60 % 60, rest % 60};
}

int64_t DateTime::ToSeconds() const {
    sys_days days = year_month_day(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                   std::chrono::day(static_cast<unsigned>(day)));
    return static_cast<int64_t>(days.time_since_epoch().count()) * 86400 + hour * 3600 + minute * 60 + second;
}

int DateTime::DayOfWeek() const {
    sys_days days = floor<std::chrono::days>(sys_seconds(std::chrono::seconds(ToSeconds())));
    return static_cast<int>(weekday(days).c_encoding());
}

static bool Exists(int year, int month, int day) {
    return year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 &&
           year_month_day(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)), std::chrono::day(static_cast<unsigned>(day))).ok();
}

int DateTimeUtils::GetCurrentTime() { return static_cast<int>(GetCurrentTimeInMs() / 1000); }
int64_t DateTimeUtils::GetCurrentTimeInMs() { return World::Current().clock.utcMilliseconds(); }
DateTime DateTimeUtils::UnixTimeToDateTime(int unixTime) { return DateTime::FromSeconds(unixTime); }
int DateTimeUtils::DateTimeToUnixTime(const DateTime& dateTime) { return static_cast<int>(dateTime.ToSeconds()); }

static int ZoneOffset() {
    const Clock& clock = World::Current().clock;
    return clock.zoneOffsetSeconds(clock.UtcSeconds());
}

DateTime DateTimeUtils::LocalNow() { return DateTime::FromSeconds(World::Current().clock.UtcSeconds() + ZoneOffset()); }

int DateTimeUtils::ParceDateString(std::string_view value) {
    if (value.size() != 10 || value[4] != '-' || value[7] != '-') return 0;
    auto number = [&](size_t from, size_t length) {
        int result = 0;
        for (char c : value.substr(from, length)) {
            if (c < '0' || c > '9') return -1;
            result = result * 10 + c - '0';
        }
        return result;
    };
    int year = number(0, 4), month = number(5, 2), day = number(8, 2);
    return Exists(year, month, day) ? DateTimeToUnixTime({year, month, day}) : 0;
}

DateTime DateTimeUtils::ParseIntDate(int date) {
    if (date == 0) return {};
    DateTime result{date / 10000, date / 100 % 100, date % 100};
    if (!Exists(result.year, result.month, result.day)) throw std::out_of_range("there is no such day: " + std::to_string(date));
    return result;
}

int DateTimeUtils::SecondsUntil(int unixTime) { return SafeSum(unixTime, -int64_t{GetCurrentTime()}); }
int DateTimeUtils::SecondsSince(int unixTime) { return SafeSum(GetCurrentTime(), -int64_t{unixTime}); }
int DateTimeUtils::UnixTimeToLocalTime(int time) { return SafeSum(time, -ZoneOffset()); }

bool DateTimeUtils::IsToday(int unixTime) {
    DateTime then = DateTime::FromSeconds(int64_t{unixTime} + World::Current().clock.zoneOffsetSeconds(unixTime)), now = LocalNow();
    return unixTime != 0 && then.year == now.year && then.month == now.month && then.day == now.day;
}

bool DateTimeUtils::IsTimeOfDay(TimeOfDay timeOfDay) {
    static constexpr TimeOfDay quarters[] = {TimeOfDay::Night, TimeOfDay::Morning, TimeOfDay::Day, TimeOfDay::Evening};
    return quarters[LocalNow().hour / 6] == timeOfDay;
}

bool DateTimeUtils::IsTimeBetweenDays(int startTime, int day, int daysCount) {
    int64_t now = GetCurrentTime(), first = startTime + int64_t{day} * SECONDS_IN_DAY;
    return first <= now && now <= first + int64_t{daysCount} * SECONDS_IN_DAY;
}
