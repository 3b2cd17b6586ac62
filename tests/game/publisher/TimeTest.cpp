#include "engine/platform/Http.h"
#include "game/publisher/sdkproxy/Snowflake.h"
#include "game/publisher/sdkproxy/TimeInfo.h"
#include "tests/game/Game.h"

using Pelko::Snowflake;

TEST_CASE("no number is given twice, however fast they are asked for") {
    World world;
    int64_t now = Snowflake::twepoch + 1000;
    int readings = 0;
    world.clock.utcMilliseconds = [&] { return ++readings > 4098 ? now + 1 : now; };
    Snowflake& ids = Snowflake::Instance();
    CHECK(ids.NextId() == (int64_t{1000} << 22));
    ids.Snowflakes(1, 2);
    int64_t last = ids.NextId();
    CHECK(last == (int64_t{1000} << 22 | 2 << 17 | 1 << 12 | 1));
    for (int i = 2; i < 4097; ++i) {
        const int64_t next = ids.NextId();
        REQUIRE(next > last);
        last = next;
    }
    CHECK((last >> 22) == 1001);   // the 4097th had to wait

    CHECK_THROWS(ids.Snowflakes(32));
    readings = 0;
    CHECK_THROWS(ids.NextId());  // the clock went back
}

TEST_CASE("a week goes from Monday to Sunday") {
    CHECK(TimeInfo::GetWeekRangeString({2024, 1, 3, 12, 0, 0}) == "010107012024");
    CHECK(TimeInfo::GetWeekRangeString({2023, 12, 31}) == "251231122023");
    Game game;
    game.now = static_cast<int>(DateTime{2023, 12, 31, 23, 0, 0}.ToSeconds());
    TimeInfo* time = TimeInfo::CreateInstance(true);
    CHECK(time->GetTournamentTimeleftInSecond() == 59 * 60 + 59);
    CHECK(time->GetPreviousWeekRangeString() == "181224122023");
    CHECK(TimeInfo::CountDownTimer(90061).hours == 1);
}

TEST_CASE("the service sets the clock; what it can't say leaves it alone") {
    Game game;
    TimeInfo* time = TimeInfo::CreateInstance(true);
    time->online = true;
    time->webServiceUrl = "https://time.example/now";
    std::string told;
    auto ask = [&](const char* body) {
        game.world.Part<Http>().Answer("GET", "https://time.example/*", HttpReply{200, body});
        time->StartGetData(true, [&](const TimeInfo::Response* answer) { told += answer ? "yes " : "no "; });
        game.world.RunFor(0.5f);
        return time->GetCurrentDateTime().year;
    };
    CHECK(ask(R"({"code": 0, "data": {"dateTime": "2031-05-04T10:00:00"}})") == 2031);
    CHECK(ask(R"({"code": 0, "data": {"dateTime": "2030-05-04T10:00:00"}})") == 2031);   // older than what is known
    for (const char* broken : {"", "<html>", R"({"data": {"dateTime": "2040-01-01T00:00:00"}})", R"({"code": 0, "data": {"dateTime": "2040-13-40"}})"}) {
        CAPTURE(broken);
        CHECK(ask(broken) == 2031);
    }
    CHECK(told == "yes yes no no no no ");
}
