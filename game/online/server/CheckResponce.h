#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Json.h"
#include "game/online/server/GameServerAPI.h"

// What waits for the player on the game server.
struct CheckResponce : BaseServerResponce {
    struct CheckData {
        int requests = 0, gifts = 0;
        std::vector<Json> payments;
        int64_t ts = 0;   // the server's time, in milliseconds since 1970
    };
    CheckData data;
};
