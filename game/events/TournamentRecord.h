#pragma once

#include <string>

namespace Tournaments {

enum class TournamentType { day = 0, week = 1, month = 2 };
enum class TournamentStatus { active = 0, end = 1, taken = 2 };

struct TournamentProcessData {   // a tournament that ended and whose reward has been given
    std::string id;
    bool operator==(const TournamentProcessData&) const = default;
};

}   // namespace Tournaments
