#include "engine/platform/Http.h"
#include "engine/platform/Preferences.h"
#include "game/analytics/backoffice/BackofficeSender.h"
#include "game/analytics/backoffice/MobileBackofficeStorage.h"
#include "game/analytics/backoffice/WebGLBackofficeStorage.h"
#include "tests/game/analytics/BackOffice.h"

using namespace Backoffice;

static BackofficeEventPack Pack(std::initializer_list<int> orders) {
    BackofficeEventPack pack;
    for (int order : orders) {
        pack.push_back(std::make_shared<ConnectEventParams>());
        pack.back()->event_order = order;
    }
    return pack;
}

TEST_CASE("an event as the back office reads it") {
    SetLevelEventParams level;
    level.level_id = 12;
    level.level_type_id = 8;
    CHECK(SerializeHelper::ToJson(level) ==
          R"({"level_id":12,"level_type_id":8,"resource1_id":"","resource_amount_1":0,"resource2_id":"","resource_amount_2":0,"resource3_id":"","resource_amount_3":0,"resource4_id":"","resource_amount_4":0,"resource5_id":"","resource_amount_5":0,"event_name":"SET_LEVEL","cluster_id":"0101_01_01_0_0","player_id":"","event_ts":0,"event_order":0,"session_id":"","network_id":0,"client_ts":0,"is_offline_action":false,"log_source_id":"","game_version":"1.3.0"})");
    CHECK(level.resourceData[6] == nullptr);

    CustomEventParams own("OWN");
    own.customParams.Add(1, "small", 0.00001f);
    own.customParams.Add(2, "half", 12.75f);
    own.customParams.Add(3, "name", "say \"hi\"\\\n");
    CHECK(SerializeHelper::ToJson(own).starts_with(R"({"small":1E-05,"half":12.75,"name":"say \"hi\"\\\n","event_name":"OWN",)"));
    CHECK(SerializeHelper::ToJson(BackofficeEventPack()) == "[]");
    CHECK(Json::Parse(SerializeHelper::ToJson(Pack({1, 2}))).Size() == 2);
}

TEST_CASE("scrambled events read as before") {
    Game game({{"resources/AnalyticsSettings.json", R"({"type": "AnalyticsSettings", "vostrelSettings": {"charOffset": 65000}})"}});
    for (const char* text : {"", "[{\"name\":\"Браму 园 🦒\"}]"}) {
        const std::string bytes = SerializeHelper::Encrypt(text);
        CHECK(bytes.find("name") == std::string::npos);
        CHECK(SerializeHelper::Decrypt(bytes) == text);
    }
}

TEST_CASE("packs of events wait as files, scrambled or not, and go when they were sent") {
    Game game;
    MobileBackofficeStorage storage;
    storage.SaveEvents({}, "S", [] { FAIL("nothing was saved"); });
    storage.SaveEvents(Pack({5, 6, 7}), "", {});
    CHECK(storage.LastEventOrder() == 0);

    int saved = 0;
    storage.SaveEvents(Pack({5, 6, 7}), "S", [&] { ++saved; });
    storage.SetIsEncrypt(true);
    storage.SaveEvents(Pack({8}), "S", {});   // in the same moment
    storage.WaitUntilSaved();
    game.Pass();
    REQUIRE(storage.GetSaveActions().size() == 1);
    storage.GetSaveActions().front()();
    CHECK(saved == 1);
    CHECK(storage.LastSessionId() == "S");
    CHECK(storage.LastEventOrder() == 9);

    storage.SaveLog("1");
    storage.SaveLog("2");
    const std::string folder = Files::Join(game.world.Part<Folders>().persistent, "backofficeVostrel");
    CHECK(Files::Read(Files::Join(folder, "debuglog.json")).bytes == "[1,2]");

    storage.ReadEvents();
    const auto packs = storage.GetSendData();
    REQUIRE(packs.size() == 2);
    CHECK(packs[0].path.ends_with("/S/11_14_2023_22_13_20_0000.json"));
    CHECK(Json::Parse(packs[0].postData).Size() == 3);
    CHECK(Json::Parse(packs[1].postData)[0]["event_order"].AsInt() == 8);
    for (const auto& pack : packs) storage.RemoveEvents(pack.path);
    CHECK(storage.GetSendData().empty());
    CHECK_FALSE(Files::Exists(Files::Join(folder, "S")));
}

TEST_CASE("in a browser, what was saved while others were sent stays") {
    Game game;
    WebGLBackofficeStorage storage;
    storage.SaveEvents(Pack({1}), "S", {});
    storage.SaveEvents(Pack({2}), "S", {});
    storage.ReadEvents();
    REQUIRE(storage.GetSendData().size() == 1);
    CHECK(Json::Parse(storage.GetSendData()[0].postData).Size() == 2);
    storage.SaveEvents(Pack({3}), "S", {});
    storage.RemoveEvents("");
    storage.ReadEvents();
    const Json left = Json::Parse(storage.GetSendData()[0].postData);
    CHECK(left.Size() == 1);
    CHECK(left[0]["event_order"].AsInt() == 3);
    storage.RemoveEvents("");
    CHECK_FALSE(game.world.Part<Preferences>().Has("backofficeVostrel"));
}

TEST_CASE("a pack goes to the address of the settings, or nowhere") {
    Game game;
    std::vector<HttpRequest> sent;
    game.world.Part<Http>().Answer("POST", "*", [&](const HttpRequest& request) -> std::optional<HttpReply> {
        sent.push_back(request);
        return HttpReply{200, R"([{"event_name":"LOGIN","status":true}])"};
    });
    std::optional<Responce> answer;
    auto hear = [&](const Responce& responce) { answer = responce; };
    BackofficeSender sender;
    sender.Post("[]", hear);
    game.Pass();
    CHECK(sent.empty());
    CHECK(answer->status == Status::NO_INTERNET);

    sender.url = "https://office.invalid/events";
    sender.authorizationToken = "key";
    sender.Post("[1]", hear);
    game.world.RunFor(0.1f);
    REQUIRE(sent.size() == 1);
    CHECK(sent[0].method == "POST");
    CHECK(sent[0].body == "[1]");
    CHECK(sent[0].headers[0] == std::pair<std::string, std::string>("authorization", "Bearer key"));
    REQUIRE(answer->eventsInfo);
    CHECK(answer->eventsInfo->events.at(0).status);

    CHECK(Responce(200, R"({"success":true,"message":"ok"})").responceInfo->message == "ok");
    CHECK_FALSE(Responce(400, R"({"success":true})").responceInfo);
}
