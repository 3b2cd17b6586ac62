#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/core/DateTimeUtils.h"
#include "game/core/MonoSingleton.h"

// What time it is where the game is run from, and how long the week still lasts. Offline it is the device's own time.
// Spare: nothing makes it yet.
class TimeInfo : public MonoSingleton<TimeInfo> {
 public:
    struct Response {
        int code = 0;
        DateTime dateTime;
    };
    using Callback = std::function<void(const Response*)>;   // none when nobody could say

    std::string webServiceUrl;
    bool online = false;
    bool IsDataFetched = false;                              // the service has answered
    static constexpr int version = 1;

    void StartGetData(bool forceRenewal, Callback callback = {});
    DateTime GetCurrentDateTime() const;
    int64_t GetCurrentTotalSeconds() const;
    int64_t GetCurrentTotalMilliseconds() const;   // spare

    // --- weeks begin on Monday
    static std::string GetWeekRangeString(const DateTime& date);   // "010107012024": day and month of both ends, and the year
    std::string GetCurrentWeekRangeString() const { return GetWeekRangeString(GetCurrentDateTime()); }   // spare
    std::string GetPreviousWeekRangeString() const;   // spare
    int64_t GetTournamentTimeleftInSecond() const;                 // spare: to the last second of Sunday

    struct Countdown {
        int days, hours, minutes, seconds;
    };
    static Countdown CountDownTimer(int64_t seconds);   // spare

    void Init() override;

 private:
    Routine Fetch();
    bool Read(const std::string& body);
    void Store(const Response& answer);
    void RunCallbacks(const Response* answer);
    double SecondsNow() const;                               // since 1970, by the clock of the answer

    std::optional<Response> response;
    double timeFetchedData = 0;                              // when it came, since the game began
    bool isWaitingResponse = false;
    std::vector<Callback> waitingCallbacks;
};
