#include <thread>

#include "engine/platform/Http.h"
#include "game/analytics/log/LogManager.h"
#include "game/online/server/GameServerAPI.h"
#include "tests/game/Game.h"

using LogSystem::LogManager;

namespace {

struct LogGame {
    Game game;
    explicit LogGame(const std::string& settings = R"("sessionsCount": 2, "supportLogTypes": 17)")
        : game({{"resources/LogSettings.json", R"({"type": "LogSettings", )" + settings + "}"},
                {"resources/GeneralSettings.json", R"({"type": "GeneralSettings", "serverBaseUrls": ["", "https://server.invalid/"]})"}}) {}

    std::string Path(int number) const { return Files::Join(World::Current().Part<Folders>().persistent, fmt::format("Logs/log{}.txt", number)); }
    std::string Read(int number) const { return Files::Read(Path(number)).bytes; }
    void Start() { manager = NewObject("Logs")->Add<LogManager>(); }
    void End() { DestroyNow(manager->object); }
    Ref<LogManager> manager;
};

}   // namespace

TEST_CASE("a run's log holds what the settings want, and is written when the game rests") {
    LogGame log;
    log.game.world.RunFor(0.5f, 0.25f);
    log.Start();
    Log::Write(Log::Kind::Error, "broken", "Board");
    Log::Warning("odd");
    std::thread([] { Log::Write(Log::Kind::Exception, "from beside"); }).join();
    CHECK(log.Read(0) == "");   // no frame writes
    log.game.world.SetPaused(true);
    CHECK(log.Read(0) == "0.5\tError broken\nBoard\n0.5\tException from beside\n\n");
    Log::Error("last words");
    log.End();
    CHECK(log.Read(0).ends_with("\tError last words\n\n"));
    Log::Error("unheard");
}

TEST_CASE("logs of earlier runs move on, the oldest one goes") {
    LogGame log;
    for (const char* words : {"first", "second", "third", "fourth"}) {
        log.Start();
        Log::Error(std::string(words));
        log.End();
    }
    CHECK(log.Read(0).find("fourth") != std::string::npos);
    CHECK(log.Read(1).find("third") != std::string::npos);
    CHECK(log.Read(2).find("second") != std::string::npos);
    CHECK_FALSE(Files::Exists(log.Path(3)));
}

TEST_CASE("a log that is switched off keeps its files and hears nothing") {
    for (const char* settings : {R"("enable": false, "supportLogTypes": 31)", R"("supportLogTypes": 0)"}) {
        LogGame log(settings);
        log.Start();
        Log::Error("unheard");
        log.End();
        CHECK(Files::Exists(log.Path(0)));
        CHECK(log.Read(0) == "");
    }
}

TEST_CASE("logs go to the game server only where there is one") {
    LogGame log(R"("supportLogTypes": 1)");
    std::vector<std::string> sent;
    log.game.world.Part<Http>().Answer("PUT", "*", [&](const HttpRequest& request) -> std::optional<HttpReply> {
        sent.push_back(request.url);
        return HttpReply{200, "thanks"};
    });
    log.Start();
    Log::Error("words");
    int replies = -1;
    auto upload = [&] {
        log.manager->UploadToServer([&](const std::vector<std::string>& answers) { replies = static_cast<int>(answers.size()); });
        log.game.world.RunFor(0.2f);
    };
    upload();
    CHECK(replies == 0);
    CHECK(sent.empty());

    GameServerAPI::CreateInstance(true)->hasServer = true;
    upload();
    CHECK(replies == 1);
    CHECK(sent == std::vector<std::string>{"https://server.invalid/v2/send/log/_log0.txt"});
    Log::Error("more words");
    log.End();
    CHECK(log.Read(0).find("\tError words") < log.Read(0).find("\tError more words"));
}
