#include "game/online/server/GameServer.h"

#include "engine/platform/Http.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GeneralSettings.h"
#include "game/online/friends/FacebookActions.h"
#include "game/online/server/TournamentRequests.h"
#include "tests/game/Game.h"

namespace {

struct Answer : LoginResponse {
    GameServerResponseStatus Status() const override { return GameServerResponseStatus::Ok; }
    Answer(std::string token, std::string session) { data = LoginData{"7", std::move(token), std::move(session), "gplay", {"a", "b"}}; }
};

}   // namespace

TEST_CASE("a login fails inside its call, and leaves a save to play with") {
    Game game;
    GameServer& server = GameServer::Instance();
    CHECK(GameServer::GetActualId() == "");
    std::string told;
    server.OnLogin.Add([&](const LoginResponse& answer) { told += answer.RawStatus() + (answer.data ? " with data" : ""); });
    server.Login([&] { told += GlobalStorageController::Instance().LocalStorage.CachedUserProgress ? "play " : "no save "; }, [&] { told += "answered "; });
    CHECK(told == "play answered error");
    CHECK(server.GetAccount().LinkingState == AccountLinkingState::NotLinked);
    CHECK_FALSE(server.IsOnline());

    told.clear();
    server.UploadSave(std::make_shared<SaveUserData>());   // asks for a login again
    CHECK(told == "error");
}

TEST_CASE("whom the server answers with decides who the player is") {
    struct Row {
        const char *heldToken, *token, *session;
        AccountLinkingState state;
        const char *id, *storedToken;
        size_t groups;
    };
    using enum AccountLinkingState;
    for (const Row& row : {Row{"", "new", "s", Linked, "7", "new", 2},           // the first login on this device
                           Row{"held", "held", "s", Linked, "1", "held", 2},
                           Row{"held", "other", "s", NotLinked, "1", "held", 2}, // another identity: the player keeps his own
                           Row{"held", "held", "", NotLinked, "1", "held", 0}}) {
        CAPTURE(row.heldToken);
        CAPTURE(row.token);
        Game game;
        auto& storage = GlobalStorageController::Instance().LocalStorage;
        storage.SaveGameToken(row.heldToken);
        storage.SaveGameId(*row.heldToken ? "1" : "");
        GameServer& server = GameServer::Instance();
        int calls = 0;
        server.OnFirstLogin(Answer(row.token, row.session), [&] { ++calls; });
        CHECK(calls == 1);
        CHECK(server.IsOnline());
        CHECK(server.GetAccount().LinkingState == row.state);
        CHECK(GameServer::GetActualId() == row.id);
        CHECK(storage.GetGameToken() == row.storedToken);
        CHECK(server.ABTestGroupIds.size() == row.groups);

        // Who is linked needs no further login.
        std::string told;
        server.OnLogin.Add([&](const LoginResponse&) { told += "asked"; });
        server.Login([&] { told += "play "; }, {});
        CHECK(told == (row.state == Linked ? "play " : "play asked"));
        server.LinkService(nullptr, "gplay");   // of a service that the player does not use
        CHECK(server.GetAccount().LinkingState == NotLinked);
    }
}

TEST_CASE("an account signs with what it has") {
    const GameServerAccount account("1", "token", "");
    CHECK(account.GetAuthorizationString(GameServerAuthType::Bearer) == "Bearer token");
    CHECK_FALSE(account.GetAuthorizationString(GameServerAuthType::Session));
    CHECK_FALSE(account.GetAuthorizationString(GameServerAuthType::Device));
    CHECK(GameServerAccount("1", "", "s").GetAuthorizationString(GameServerAuthType::Session) == "Session s");
}

TEST_CASE("the log knows that something was asked, never what was sent") {
    Game game({{"resources/GeneralSettings.json", R"({"type": "GeneralSettings", "_debugMode": true, "PP": "0123456789abcdef",
        "initVector": "fedcba9876543210", "environment": "Office", "serverBaseUrls": ["a/", "b/", "https://park.test/"]})"}});
    GlobalStorageController::Instance().LocalStorage.SaveGameToken("secret-token");
    std::string log;
    int listener = Log::AddListener([&](const Log::Message& message) { log += message.text + "\n"; });
    GameServer::Instance().Login({}, {});
    Log::RemoveListener(listener);
    CHECK(log.find("url: https://park.test/v2/link.login; body: ") != std::string::npos);
    CHECK(log.find("secret-token") == std::string::npos);
}

TEST_CASE("the gift for signing in waits for a game to be in") {
    Game game({{"settings/GameSettings.json", R"({"type": "GameSettings", "facebook_login_reward_coins": 50})"}});
    auto press = [] { FacebookActions::LoginToFbWithInternetChecking(FacebookActions::FbLoginRewardedType::None); };
    press();   // the start screen has such a button, too
    game.Start();
    CHECK(game->GetCoins() == 300);
    press();
    CHECK(game->GetCoins() == 350);
}

TEST_CASE("a tournament's score goes out, and a server that is not there says no at once") {
    Game game;
    std::string told;
    auto hear = [&](const Tournaments::Network::TournamentsScoreResponce& answer) { told = answer.RawStatus(); };
    GameServer::Instance().AddTournamentScore(5, hear);
    CHECK(told == "error");

    ResourceManager::GetGeneralSettings()->serverBaseUrls = {"", "https://park.test/"};
    GameServerAPI::CreateInstance(true)->hasServer = true;
    std::string asked;
    game.world.Part<Http>().Answer("POST", "*", [&](const HttpRequest& request) {
        asked += request.url.substr(21) + request.body;
        return HttpReply{200, R"({"status": "ok", "data": [{"type": "day", "id": "3", "n": 2, "list": [{"name": "Anna", "mine": true}]}]})"};
    });
    GameServer::Instance().AddTournamentScoreById("3", 5, [&](auto& answer) { told = answer.data.at(0).type + std::to_string(answer.data[0].n); });
    GameServer::Instance().GetLeaderBoards([&](auto& answer) { told += answer.data.at(0).list.at(0).name; });
    game.world.RunFor(0.1f);
    CHECK(told == "day2Anna");
    CHECK(asked == R"(tournament.score_by_id{"userTournamentId":"3","add":5}tournament.lb{"type":null,"isAllUsers":true})");
}
