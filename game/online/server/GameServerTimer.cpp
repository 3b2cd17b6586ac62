#include "game/online/server/GameServerTimer.h"

#include <algorithm>

#include "game/core/DateTimeUtils.h"
#include "game/core/SafeSum.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/online/server/GameServerAPI.h"

void GameServerTimer::UpdateServerTS(int64_t milliseconds) {
    _serverTS = SafeSum(milliseconds / 1000, 0);
    _diff = DateTimeUtils::SecondsUntil(_serverTS);
}

GameServerTimerResult GameServerTimer::GetCurrentServerTS() {
    if (!GameServerAPI::HasServer()) UpdateServerTS(DateTimeUtils::GetCurrentTimeInMs());   // the device's own time is the true one
    const int now = DateTimeUtils::GetCurrentTime();
    if (_serverTS == 0) return {GameServerTimerStatus::NotConnected, now};
    const int estimate = SafeSum(now, _diff), most = ConstantsNetwork::MAX_SERVER_TIME_SPAN;
    const int near = std::clamp(estimate, SafeSum(_serverTS, -most), SafeSum(_serverTS, most));
    return {near == estimate ? GameServerTimerStatus::Reliable : GameServerTimerStatus::NotReliable, near};
}
