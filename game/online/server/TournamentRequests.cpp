#include "game/online/server/TournamentRequests.h"

#include "engine/base/Describe.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/online/server/GameServer.h"

using namespace Tournaments::Network;

DESCRIBE(UserTournamentData) {
    type.Field("id", &UserTournamentData::id);
    type.Field("type", &UserTournamentData::type);
    type.Field("st", &UserTournamentData::st);
    type.Field("n", &UserTournamentData::n);
    type.Field("s", &UserTournamentData::s);
    type.Field("et", &UserTournamentData::et);
}
DESCRIBE(TournamentUserLeaderBoardData) {
    type.Field("id", &TournamentUserLeaderBoardData::id);
    type.Field("rank", &TournamentUserLeaderBoardData::rank);
    type.Field("name", &TournamentUserLeaderBoardData::name);
    type.Field("score", &TournamentUserLeaderBoardData::score);
    type.Field("avatar", &TournamentUserLeaderBoardData::avatar);
    type.Field("fb", &TournamentUserLeaderBoardData::fb);
    type.Field("mine", &TournamentUserLeaderBoardData::mine);
}
DESCRIBE(TournamentLeaderBoardData) {
    type.Field("type", &TournamentLeaderBoardData::type);
    type.Field("id", &TournamentLeaderBoardData::id);
    type.Field("totalCount", &TournamentLeaderBoardData::totalCount);
    type.Field("list", &TournamentLeaderBoardData::list);
}
DESCRIBE(TournamentsResponce) {
    type.Base<BaseServerResponce>();
    type.Field("data", &TournamentsResponce::data);
}
DESCRIBE(TournamentsScoreResponce) {
    type.Base<BaseServerResponce>();
    type.Field("data", &TournamentsScoreResponce::data);
}
DESCRIBE(UserTournamentResponce) {
    type.Base<BaseServerResponce>();
    type.Field("data", &UserTournamentResponce::data);
}
DESCRIBE(TournamentLeaderBoardResponce) {
    type.Base<BaseServerResponce>();
    type.Field("data", &TournamentLeaderBoardResponce::data);
}
DESCRIBE(TournamentScoreRequestData) { type.Field("add", &TournamentScoreRequestData::add); }
DESCRIBE(TournamentScoreByIdRequestData) {
    type.Field("userTournamentId", &TournamentScoreByIdRequestData::userTournamentId);
    type.Field("add", &TournamentScoreByIdRequestData::add);
}
DESCRIBE(TournamentFinishRequestData) { type.Field("id", &TournamentFinishRequestData::id); }
DESCRIBE(TournamentLeaderBoardRequestData) {
    type.Field("type", &TournamentLeaderBoardRequestData::type);
    type.Field("isAllUsers", &TournamentLeaderBoardRequestData::isAllUsers);
}

void GameServer::GetTournaments(std::function<void(const TournamentsResponce&)> callback) {
    Ask(TournamentsRequest{ConstantsNetwork::TOURNAMENTS_GET_TOURNAMENTS, std::move(callback)});
}
void GameServer::FinishTournament(const std::string& id, std::function<void(const UserTournamentResponce&)> callback) {
    TournamentFinishRequestData body;
    body.id = id;
    Ask(TournamentFinishRequest{ConstantsNetwork::TOURNAMENT_FINISH, std::move(callback), body});
}
void GameServer::AddTournamentScore(int score, std::function<void(const TournamentsScoreResponce&)> callback) {
    TournamentScoreRequestData body;
    body.add = score;
    Ask(TournamentScoreRequest{ConstantsNetwork::TOURNAMENT_SCORE, std::move(callback), body});
}
void GameServer::AddTournamentScoreById(const std::string& userTournamentId, int score, std::function<void(const TournamentsScoreResponce&)> callback) {
    TournamentScoreByIdRequestData body;
    body.userTournamentId = userTournamentId;
    body.add = score;
    Ask(TournamentScoreByIdRequest{ConstantsNetwork::TOURNAMENT_SCORE_BY_ID, std::move(callback), body});
}
void GameServer::GetLeaderBoards(std::function<void(const TournamentLeaderBoardResponce&)> callback) {
    TournamentLeaderBoardRequestData body;
    body.isAllUsers = true;
    Ask(TournamentLeaderBoardRequest{ConstantsNetwork::TOURNAMENT_LEADER_BOARD, std::move(callback), body});
}
