#pragma once

#include <cstdint>
#include <string_view>

// A date and time of day on some calendar; which zone it belongs to is the caller's knowledge.
struct DateTime {
    int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;

    static DateTime FromSeconds(int64_t since1970);
    int64_t ToSeconds() const;
    int DayOfWeek() const;   // Sunday is 0
    bool operator==(const DateTime&) const = default;
};

enum class TimeOfDay { Day = 0, Night = 1, Morning = 2, Evening = 3 };

// The game's clock: whole seconds since 1970 UTC, in 32 bits.
struct DateTimeUtils {
    static constexpr int SECONDS_IN_DAY = 86400;

    static int GetCurrentTime();
    static int64_t GetCurrentTimeInMs();
    static DateTime UnixTimeToDateTime(int unixTime);
    static int DateTimeToUnixTime(const DateTime& dateTime);
    static DateTime LocalNow();                          // by the device's own zone
    static int ParceDateString(std::string_view value);   // "yyyy-MM-dd" exactly, else 0
    static DateTime ParseIntDate(int date);               // 20200131; throws when there is no such day
    static int SecondsUntil(int unixTime);                // below 0 once it is past
    static int SecondsSince(int unixTime);
    static int UnixTimeToLocalTime(int time);             // a wall-clock count of the device's zone to true seconds
    static bool IsToday(int unixTime);                   // on the device's own calendar; never for 0
    static bool IsTimeOfDay(TimeOfDay timeOfDay);
    static bool IsTimeBetweenDays(int startTime, int day, int daysCount);
};
