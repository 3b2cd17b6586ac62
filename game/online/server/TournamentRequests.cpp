#include "game/online/server/TournamentRequests.h"

#include "engine/base/Describe.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/online/server/GameServer.h"

using namespace Tournaments::Network;

DESCRIBE(UserTournamentData) {
    type.Fields<&UserTournamentData::id, &UserTournamentData::type, &UserTournamentData::st, &UserTournamentData::n,
                &UserTournamentData::s, &UserTournamentData::et>();
}
DESCRIBE(TournamentUserLeaderBoardData) {
    type.Fields<&TournamentUserLeaderBoardData::id, &TournamentUserLeaderBoardData::rank,
                &TournamentUserLeaderBoardData::name, &TournamentUserLeaderBoardData::score,
                &TournamentUserLeaderBoardData::avatar, &TournamentUserLeaderBoardData::fb,
                &TournamentUserLeaderBoardData::mine>();
}
DESCRIBE(TournamentLeaderBoardData) {
    type.Fields<&TournamentLeaderBoardData::type, &TournamentLeaderBoardData::id,
                &TournamentLeaderBoardData::totalCount, &TournamentLeaderBoardData::list>();
}
DESCRIBE(TournamentsResponce) {
    type.Base<BaseServerResponce>();
    type.Field<&TournamentsResponce::data>();
}
DESCRIBE(TournamentsScoreResponce) {
    type.Base<BaseServerResponce>();
    type.Field<&TournamentsScoreResponce::data>();
}
DESCRIBE(UserTournamentResponce) {
    type.Base<BaseServerResponce>();
    type.Field<&UserTournamentResponce::data>();
}
DESCRIBE(TournamentLeaderBoardResponce) {
    type.Base<BaseServerResponce>();
    type.Field<&TournamentLeaderBoardResponce::data>();
}
DESCRIBE(TournamentScoreRequestData) { type.Field<&TournamentScoreRequestData::add>(); }
DESCRIBE(TournamentScoreByIdRequestData) {
    type.Fields<&TournamentScoreByIdRequestData::userTournamentId, &TournamentScoreByIdRequestData::add>();
}
DESCRIBE(TournamentFinishRequestData) { type.Field<&TournamentFinishRequestData::id>(); }
DESCRIBE(TournamentLeaderBoardRequestData) {
    type.Fields<&TournamentLeaderBoardRequestData::type, &TournamentLeaderBoardRequestData::isAllUsers>();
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
