#pragma once

#include <string>
#include <vector>

#include "game/online/server/GameServerAPI.h"

// What the game and its server tell each other about tournaments. Kinds and states travel by their names ("day", "end").
namespace Tournaments::Network {

struct UserTournamentData {
    std::string id, type, st;   // the player's own tournament, its kind and its state
    int n = 0;                  // his place
    int s = 0;                  // his score
    int et = 0;                 // its end, in seconds since 1970
};
struct TournamentsResponce : BaseServerResponce {
    std::vector<UserTournamentData> data;
};
struct TournamentsScoreResponce : BaseServerResponce {
    std::vector<UserTournamentData> data;
};
struct UserTournamentResponce : BaseServerResponce {
    UserTournamentData data;
};

struct TournamentUserLeaderBoardData {
    int id = 0, rank = 0;
    std::string name;
    int score = 0;
    std::string avatar, fb;
    bool mine = false;
};
struct TournamentLeaderBoardData {
    std::string type, id;
    int totalCount = 0;
    std::vector<TournamentUserLeaderBoardData> list;
};
struct TournamentLeaderBoardResponce : BaseServerResponce {
    std::vector<TournamentLeaderBoardData> data;
};

struct TournamentScoreRequestData : JSONUtilityData {
    int add = 0;
};
struct TournamentScoreByIdRequestData : JSONUtilityData {
    std::string userTournamentId;
    int add = 0;
};
struct TournamentFinishRequestData : JSONUtilityData {
    std::string id;
};
struct TournamentLeaderBoardRequestData : JSONUtilityData {
    std::optional<std::string> type;
    bool isAllUsers = false;
};

using TournamentsRequest = GameServerPostRequest<std::string, TournamentsResponce>;
using TournamentScoreRequest = GameServerPostRequest<TournamentScoreRequestData, TournamentsScoreResponce>;
using TournamentScoreByIdRequest = GameServerPostRequest<TournamentScoreByIdRequestData, TournamentsScoreResponce>;
using TournamentFinishRequest = GameServerPostRequest<TournamentFinishRequestData, UserTournamentResponce>;
using TournamentLeaderBoardRequest = GameServerPostRequest<TournamentLeaderBoardRequestData, TournamentLeaderBoardResponce>;

}   // namespace Tournaments::Network
