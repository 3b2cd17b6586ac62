#pragma once

#include <string>

namespace Business {

struct BusinessConstants {
    static constexpr const char* SHEET_BUSINESS = "Business";
    static constexpr const char* KEY_READY = "AdsBanner.Ready";
    static constexpr const char* KEY_NOT_READY = "AdsBanner.NotReady";
};

std::string BusinessText(const std::string& key);   // in the player's language

}   // namespace Business
