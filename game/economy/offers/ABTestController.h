#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"

// Splits the players into groups that get other offers or windows. A player's number from 0 to 99 follows from the account.
class ABTestController : public Asset {
 public:
    static constexpr const char* NAME = "ABTestController";

    struct Scenario {
        std::string ID;
        std::vector<int> varians;   // the last number of each variant: 49 and 99 are two halves
        int GetVariant(int userId) const;
    };
    std::vector<Scenario> scenarios;

    int UserId();                                // stays the same once it was asked for
    int GetVariant(std::string_view scenario);   // 0 for an unknown one

 private:
    int m_userId = -1;
};
