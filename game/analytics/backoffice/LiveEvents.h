#pragma once

#include <optional>
#include <string>
#include <vector>

// What the back office wants to know of the live events that are running.
namespace Backoffice {

inline constexpr const char* kTournaments[] = {"day", "week", "month"};

struct TournamentStanding {
    int kind = 0;   // of kTournaments
    std::string id;
    int position = 0, scores = 0;
};
std::vector<TournamentStanding> FindTournaments();
std::optional<int> FindPiggyBankBalance();

}   // namespace Backoffice
