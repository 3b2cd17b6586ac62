#pragma once

#include <cstdint>

enum class GameServerTimerStatus { NotConnected = 0, Reliable = 1, NotReliable = 2 };

struct GameServerTimerResult {
    GameServerTimerStatus status = GameServerTimerStatus::NotConnected;
    int value = 0;   // seconds since 1970
};

// The game server's clock, as far as its last answer tells: a player who turns his own one on gets nothing earlier.
class GameServerTimer {
 public:
    void UpdateServerTS(int64_t milliseconds);
    GameServerTimerResult GetCurrentServerTS();

 private:
    int _serverTS = 0;   // 0: the server never told
    int _diff = 0;       // by which it was ahead of the device
};
