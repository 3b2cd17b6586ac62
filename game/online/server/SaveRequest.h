#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "game/online/server/GameServerAPI.h"

struct SaveUserData;

// The player's save on its way to the game server. It holds the live save: what is sent is the game as it is then.
struct SaveRequest : JSONUtilityData {
    std::shared_ptr<SaveUserData> state;
    std::vector<std::string> payments;
    std::string lang;
    int64_t previous = 0;   // the date of the server's save that it follows

    std::string ToString() const override;
};

// What the server says to it, and what it has when it is asked.
struct SaveResponceData {
    std::shared_ptr<SaveUserData> state;   // none when it has no whole save
    std::string date, ts;                  // of the save, as the server writes it; and its own time in milliseconds
    bool debug = false, qa = false;
    bool uls = false;                      // the device's save is to be kept
};
struct SaveResponce : BaseServerResponce {
    using SaveResponceData = ::SaveResponceData;
    std::optional<SaveResponceData> data;
};
