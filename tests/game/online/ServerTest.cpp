#include "game/online/server/Server.h"

#include "engine/platform/Http.h"
#include "game/core/AppUtils.h"
#include "game/online/accounts/UserAccountData.h"
#include "game/online/server/GameServerAccount.h"
#include "tests/game/Game.h"

namespace {

// A game whose requests stay here.
struct Online : Game {
    Server& server = *Server::CreateInstance(true);
    std::string sent;
    HttpReply answer{200, "dates"};

    Online() {
        world.Part<Http>().Answer("POST", "*", [this](const HttpRequest& request) {
            sent += request.url + " " + request.body;
            for (auto& [name, value] : request.headers) sent += "\n  " + name + ": " + value;
            return std::optional(answer);
        });
    }
    std::string Sent() {
        world.RunFor(0.1f);
        return std::exchange(sent, {});
    }
};

}   // namespace

TEST_CASE("the list of events is asked for in the device's name") {
    Online online;
    std::string told;
    auto tell = [&](bool success, const std::string& text) { told += (success ? "yes " : "no ") + text; };
    const std::string signature = "\n  Authorization: Device " + AppUtils::GetDeviceId() + "\n  Content-Type: application/json";

    online.server.GetEvents(tell);
    CHECK(online.Sent() == "v2/events.list.authorize null" + signature);
    CHECK(told == "yes dates");
    online.server.GetEvents(tell, 12, 3);
    CHECK(online.Sent() == R"(v2/events.list.authorize {"m3":12,"daily":3})" + signature);

    for (const HttpReply& failure : {HttpReply{200, ""}, HttpReply{0, "", "no way"}}) {
        told.clear();
        online.answer = failure;
        online.server.GetEvents(tell);
        online.Sent();
        CHECK(told == "no ");
    }
}

TEST_CASE("requests carry what they are signed with, and a payment's report carries nothing") {
    Online online;
    const GameServerAccount account("1", "token", "session");
    online.server.RequestWithAuth("gifts.list", "", &account, false, {});
    CHECK(online.Sent() == "v2/gifts.list {}\n  Authorization: Session session\n  Content-Type: application/json");
    online.server.RequestWithAuth("gifts.list", "x", nullptr, false, {});
    CHECK(online.Sent() == "v2/gifts.list x\n  Content-Type: application/json");
    online.server.SaveMoney("coins1", 0.99f, "EUR", "1.09");
    CHECK(online.Sent() == R"(v2/log {"action":"payment","data":{"productId":"coins1","localizedPrice":0.99,"currencyCode":"EUR","inUsd":"1.09"}})");
}

TEST_CASE("once asked, the server is asked every twenty seconds, also when it failed") {
    Online online;
    online.answer = {0, "", "no way"};
    int answers = 0;
    online.server.OnCheckServer.Add([&](Json) { ++answers; });
    online.world.RunFor(30);
    CHECK(online.sent == "");
    online.server.CheckServer();
    CHECK(online.Sent().starts_with("v2/state.check {}"));
    online.answer = {200, R"({"data": {"gifts": 2}})"};
    online.world.RunFor(19);
    CHECK(online.sent == "");
    online.world.RunFor(2);
    CHECK(online.sent.starts_with("v2/state.check {}"));
    CHECK(answers == 1);
}

TEST_CASE("offers may be read after a moment, also without a network") {
    Online online;
    std::string told;
    online.server.GetSpecialOffers([&](bool success, const std::string& text) { told = (success ? "yes " : "no ") + text; });
    online.world.RunFor(1.4f);
    CHECK(told == "");
    online.world.RunFor(0.2f);
    CHECK(told == "yes 1");
}

TEST_CASE("a new token is no new player") {
    Game game;
    UserAccountData held, now;
    now.FBToken = "new";
    CHECK_FALSE(now.IsChanged(held));
    now.FBUserId = "5";
    CHECK(now.IsChanged(held));
}
