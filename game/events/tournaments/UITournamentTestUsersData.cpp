#include "game/events/tournaments/UITournamentTestUsersData.h"

#include "engine/scene/World.h"

namespace Tournaments::UI {

static constexpr int kUsersPool = 622;

// Invented: no network counts its people like that.
std::string UITournamentTestUsersData::UserOf(int place) { return std::to_string(900'000'000'000 + int64_t{place % kUsersPool} * 7'919 % 622'000); }

Network::TournamentLeaderBoardData UITournamentTestUsersData::NewTestData(int length) {
    return {.type = "test", .id = "test", .totalCount = length, .list = NewTestUserData(length)};
}

std::vector<Network::TournamentUserLeaderBoardData> UITournamentTestUsersData::NewTestUserData(int length) {
    Random& chance = World::Current().random;
    const int start = chance.Below(6) * 100;
    std::vector<Network::TournamentUserLeaderBoardData> users;
    for (int i = 0; i < length; ++i)
        users.push_back({.id = start + i, .rank = i + 1, .name = UserOf(start + i), .score = 9 * (length - i), .fb = UserOf(start + i)});
    if (!users.empty()) users[static_cast<size_t>(chance.Below(length))].mine = true;
    return users;
}

}   // namespace Tournaments::UI
