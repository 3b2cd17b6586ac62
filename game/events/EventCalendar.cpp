#include "game/events/EventCalendar.h"

#include "engine/base/Describe.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/core/DateTimeUtils.h"

DESCRIBE(EventCalendar) {
    type.Base<Asset>();
    type.Fields<&EventCalendar::period, &EventCalendar::events>();
}
DESCRIBE(EventCalendar::Entry) {
    type.Fields<&EventCalendar::Entry::id, &EventCalendar::Entry::firstDay, &EventCalendar::Entry::lastDay,
                &EventCalendar::Entry::end>();
}

static std::string DateOf(int day) {
    const DateTime date = DateTimeUtils::UnixTimeToDateTime(day * DateTimeUtils::SECONDS_IN_DAY);
    return fmt::format("{:04}-{:02}-{:02}", date.year, date.month, date.day);
}

std::string EventCalendar::GetList(int now) const {
    const int today = now / DateTimeUtils::SECONDS_IN_DAY, begin = today - today % period;
    Json list = Json::List();
    for (const Entry& entry : events) {
        const bool isAlways = !entry.end.empty();
        if (!isAlways && (today < begin + entry.firstDay || today > begin + entry.lastDay)) continue;
        Json event = Json::Object();
        event.Set("id", entry.id);
        event.Set("start", DateOf(isAlways ? today : begin + entry.firstDay));
        event.Set("end", isAlways ? entry.end : DateOf(begin + entry.lastDay + 1));
        list.Add(std::move(event));
    }
    Json answer = Json::Object();
    answer.Set("data", std::move(list));
    return answer.Write();
}
