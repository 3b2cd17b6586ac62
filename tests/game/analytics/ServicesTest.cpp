#include "engine/graphics/Screen.h"
#include "engine/platform/Http.h"
#include "engine/platform/NativeBridge.h"
#include "engine/platform/Preferences.h"
#include "game/analytics/tuning/BrenwickTraceBackController.h"
#include "game/analytics/tuning/KadrelController.h"
#include "game/analytics/web/AnalyticsWeb.h"
#include "game/core/PlayedLevel.h"
#include "tests/game/Game.h"

TEST_CASE("events wait until the player has an account in the web, then they go in their order") {
    Game game;
    std::vector<HttpRequest> sent;
    std::string answer = "<html>", told;
    int status = 200;
    game.world.Part<Http>().Answer("POST", "*", [&](const HttpRequest& request) -> std::optional<HttpReply> {
        sent.push_back(request);
        return HttpReply{status, answer};
    });
    AnalyticsWeb& web = AnalyticsWeb::Init(AnalyticsEnums::SNTypeEnum::MOBILE_ANDROID, AnalyticsEnums::ClientType::ANDROID, 1, 5);
    CHECK(&AnalyticsWeb::Init(AnalyticsEnums::SNTypeEnum::VK, AnalyticsEnums::ClientType::WEB, 2, 6) == &web);
    auto login = [&] {
        web.Login("anna", [&](bool success) { told += success ? "in " : "out "; });
        game.world.RunFor(0.1f);
    };
    Json parameters = Json::Object();
    parameters.Set("a", 1);
    parameters.Set("b", "x");
    web.TrackEvent("E", parameters);
    login();   // without an address
    CHECK(sent.empty());

    web.URL = "https://web.invalid/";
    login();
    CHECK(told == "out out ");
    answer = R"({"success": true, "response": {"token": {"user_id": 7, "access_token": "key"}}})";
    status = 500;
    login();
    CHECK(told == "out out out ");
    status = 200;
    login();
    CHECK(told == "out out out in ");
    REQUIRE(sent.size() == 4);
    CHECK(sent[2].url == "https://web.invalid/CreateAccount?game_id=5");
    CHECK(sent[2].body.find("access_token") == std::string::npos);
    CHECK(sent[3].url == "https://web.invalid/E?game_id=5");
    CHECK(sent[3].body == R"({"a":1,"b":"x","access_token":"key","userId":7})");
    CHECK_FALSE(game.world.Part<Preferences>().Has("AnalyticsCache0"));
    CHECK(game.world.Part<Preferences>().GetInt("EventsInCache", -1) == 0);
}

TEST_CASE("a device is tuned from afar, and then every other level is measured") {
    Game game({{"resources/AnalyticsSettings.json", R"({"type": "AnalyticsSettings", "_brenwickTraceBackSettings": {"appKey": "crash"}})"}});
    std::string measured;
    NativeObject listener;
    game.world.Part<NativeBridge>()
        .Define(KadrelController::SERVICE)
        .On("init", [&](const NativeArguments& arguments) { listener = arguments[3].As<NativeObject>(); })
        .On("startSnapshot", [&](std::string name) { measured += name + " "; })
        .On("endSnapshot", [&] { measured += "end "; });
    KadrelController::CreateInstance(true);
    auto play = [&](int level) {
        PlayedLevel::Choose(Match3Type::Default, "", level);
        Match3Engine::Core::EventSystem::EventManager::Notify<IMatch3TaskLogic>([](auto& task) { task.StartLevel(), task.EndSession(); });
    };
    listener.Call("onSettings", R"({"targetFrameRate": 20})", true, "all");
    play(12);
    CHECK(measured == "");
    CHECK(game.world.Part<Screen>().frameRate == 60);
    listener.Call("onSettings", "no settings", false, "old phones");
    listener.Call("onSettings", R"({"targetFrameRate": 30, "assetBundlesVariant": 1})", false, "old phones");
    CHECK(game.world.Part<Screen>().frameRate == 30);
    play(12);
    play(13);
    CHECK(measured == "Match3 end ");
    CHECK(NewObject("Crashes")->Add<BrenwickTraceBackController>()->appKey == "crash");
}
