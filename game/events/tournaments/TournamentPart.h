#pragma once

#include <string>

// One tournament of the event: the day's, the week's or the month's.
struct TournamentPart {
    struct TournamentProcessData {   // a tournament that ended and whose reward has been started
        std::string id;
        bool operator==(const TournamentProcessData&) const = default;
    };
};
