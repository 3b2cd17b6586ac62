#pragma once

#include <string>
#include <vector>

#include "game/online/server/TournamentRequests.h"

namespace Tournaments::UI {

// Leaderboards of players who do not exist.
class UITournamentTestUsersData {
 public:
    static Network::TournamentLeaderBoardData NewTestData(int length);
    static std::vector<Network::TournamentUserLeaderBoardData> NewTestUserData(int length);

 private:
    static std::string UserOf(int place);
};

}   // namespace Tournaments::UI
