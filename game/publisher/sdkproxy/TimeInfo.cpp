#include "game/publisher/sdkproxy/TimeInfo.h"

#include <cstdio>
#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/platform/Http.h"

static constexpr int kDay = DateTimeUtils::SECONDS_IN_DAY;

DESCRIBE(TimeInfo) {
    type.Base<Component>();
    type.Fields<&TimeInfo::webServiceUrl, &TimeInfo::online>();
}

void TimeInfo::Init() {
    World::Current().scenes.KeepAcrossLoads(object);
    StartGetData(true);
}

// --- asking

void TimeInfo::StartGetData(bool forceRenewal, Callback callback) {
    if (callback) waitingCallbacks.push_back(std::move(callback));
    if (!forceRenewal && response) return RunCallbacks(&*response);
    if (!online) {
        Store({0, DateTimeUtils::LocalNow()});
        return RunCallbacks(&*response);
    }
    if (!isWaitingResponse) Run(Fetch());
}

Routine TimeInfo::Fetch() {
    isWaitingResponse = true;
    HttpRequest request{"GET",
                        FormatText("{0}?platform={1}&version={2}&ran={3}", webServiceUrl, 0, version, GetCurrentTotalSeconds()),
                        {{"Content-Type", "application/json"}}};
    request.mostSeconds = 10;
    Log::Info("TimeInfo start get data: {}", request.url);
    const HttpReply reply = co_await World::Current().Part<Http>().Send(std::move(request));
    isWaitingResponse = false;
    const bool isAnswered = reply.status >= 200 && reply.status < 300;
    if (!isAnswered) Log::Warning("TimeInfo get data error: {} {}", reply.status, reply.error);
    const bool isRead = isAnswered && Read(reply.body);
    RunCallbacks(isRead ? &*response : nullptr);
}

static std::optional<DateTime> ReadDate(const std::string& text) {
    DateTime date;
    const bool isRead = std::sscanf(text.c_str(), "%4d-%2d-%2d%*1[T ]%2d:%2d:%2d", &date.year, &date.month, &date.day, &date.hour,
                                    &date.minute, &date.second) >= 3 ||
                        std::sscanf(text.c_str(), "%2d/%2d/%4d %2d:%2d:%2d", &date.month, &date.day, &date.year, &date.hour, &date.minute,
                                    &date.second) >= 3;
    if (!isRead || DateTime::FromSeconds(date.ToSeconds()) != date) return std::nullopt;   // there is no such day
    return date;
}

// An answer that was overtaken on its way does not set the clock back.
bool TimeInfo::Read(const std::string& body) {
    const Json json = Json::Parse(body);
    const auto date = ReadDate(json["data"]["dateTime"].AsText());
    if (!json.Has("code") || !date) {
        Log::Warning("TimeInfo request data error: this is no time");
        return false;
    }
    if (!response || date->ToSeconds() > response->dateTime.ToSeconds()) Store({json["code"].AsInt(), *date});
    IsDataFetched = true;
    return true;
}

void TimeInfo::Store(const Response& answer) {
    response = answer;
    timeFetchedData = World::Current().clock.realTime;
}

void TimeInfo::RunCallbacks(const Response* answer) {
    while (!waitingCallbacks.empty()) {
        const Callback last = std::move(waitingCallbacks.back());
        waitingCallbacks.pop_back();
        last(answer);
    }
}

// --- the time

double TimeInfo::SecondsNow() const {
    if (!response) return static_cast<double>(DateTimeUtils::LocalNow().ToSeconds());
    return static_cast<double>(response->dateTime.ToSeconds()) + World::Current().clock.realTime - timeFetchedData;
}
DateTime TimeInfo::GetCurrentDateTime() const { return DateTime::FromSeconds(static_cast<int64_t>(SecondsNow())); }
int64_t TimeInfo::GetCurrentTotalSeconds() const { return std::llrint(SecondsNow()); }
int64_t TimeInfo::GetCurrentTotalMilliseconds() const { return std::llrint(SecondsNow() * 1000); }

// --- weeks

static DateTime MondayOf(const DateTime& date) {
    const int daysBack = (date.DayOfWeek() + 6) % 7;
    return DateTime::FromSeconds(DateTime{date.year, date.month, date.day}.ToSeconds() - daysBack * kDay);
}

std::string TimeInfo::GetWeekRangeString(const DateTime& date) {
    const DateTime monday = MondayOf(date), sunday = DateTime::FromSeconds(monday.ToSeconds() + 6 * kDay);
    return FormatText("{0:00}{1:00}{2:00}{3:00}{4}", monday.day, monday.month, sunday.day, sunday.month, sunday.year);
}
std::string TimeInfo::GetPreviousWeekRangeString() const {
    return GetWeekRangeString(DateTime::FromSeconds(GetCurrentDateTime().ToSeconds() - 7 * kDay));
}
int64_t TimeInfo::GetTournamentTimeleftInSecond() const {
    const DateTime now = GetCurrentDateTime();
    return MondayOf(now).ToSeconds() + 7 * kDay - 1 - now.ToSeconds();
}

TimeInfo::Countdown TimeInfo::CountDownTimer(int64_t seconds) {
    const auto part = [seconds](int64_t unit, int64_t most) { return static_cast<int>(seconds / unit % most); };
    return {static_cast<int>(seconds / kDay), part(3600, 24), part(60, 60), part(1, 60)};
}
