#include <doctest/doctest.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "game/Launch.h"
#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryPlayer.h"
#include "game/devtools/stories/StoryStage.h"

namespace {

struct Told {
    int result;
    std::string words;
};

// Plays a story that somebody wrote down just now, and hears what is told of it. The sample scene is the game.
Told Play(const std::string& story) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brambu-told-" + std::to_string(::getpid()));
    std::filesystem::create_directories(folder);
    std::ofstream(folder / "first.story") << story;

    std::fflush(stdout);
    const int screen = ::dup(STDOUT_FILENO);
    std::FILE* paper = std::freopen((folder / "told").c_str(), "w", stdout);
    int result = PlayStory(folder / "first.story", {.scene = "Sample"});
    std::fflush(paper);
    ::dup2(screen, STDOUT_FILENO);
    ::close(screen);

    std::ifstream told(folder / "told");
    std::string words((std::istreambuf_iterator<char>(told)), {});
    std::filesystem::remove_all(folder);
    for (size_t at; (at = words.find(folder.string() + "/")) != std::string::npos;) words.erase(at, folder.string().size() + 1);
    return {result, words};
}

}   // namespace

TEST_CASE("a sentence is understood however it is written") {
    struct Row {
        const char *pattern, *sentence, *place, *found;
    };
    for (auto& row : {Row{"(tap|click) [on] {what}", "Click on the Shop", "what", "Shop"},
                      Row{"(tap|click) [on] {what}", "tap \"The Shop\".", "what", "The Shop"},
                      Row{"(tap|click) [on] {what}", "tap", "what", nullptr},
                      Row{"drag {what} {way:left|right} [by {far}]", "drag the big ball right by 5", "what", "big ball"},
                      Row{"drag {what} {way:left|right} [by {far}]", "drag ball away", "what", nullptr},
                      Row{"cell {x} {y}", "cell 3, 4", "y", "4"},
                      Row{"answer with {body}", R"(answer with {"a b": [1, "}"]} )", "body", R"({"a b": [1, "}"]})"},
                      Row{"wait until {what} [for {time}]", "wait until Shop is open for 5 s", "time", "5 s"}}) {
        CAPTURE(row.sentence);
        auto fit = SentencePattern(row.pattern).Match(row.sentence);
        REQUIRE(fit.has_value() == (row.found != nullptr));
        if (fit) CHECK(fit->words[row.place] == row.found);
    }
}

TEST_CASE("times are written as people say them") {
    struct Row {
        const char* text;
        float seconds;
    };
    for (auto& row : {Row{"5", 5}, Row{"0.5 s", 0.5f}, Row{"2 hours", 7200}, Row{"a minute", 60}, Row{"30ms", 0.03f}}) {
        CAPTURE(row.text);
        CHECK(SentencePattern("wait {time}").Match("wait " + std::string(row.text))->words.Seconds("time") == doctest::Approx(row.seconds));
    }
    CHECK_THROWS_AS(SentencePattern("wait {time}").Match("wait 5 apples")->words.Seconds("time"), StoryFailure);
}

TEST_CASE("what does not come true is told with its line, what was expected and what is") {
    struct Row {
        const char *story, *told;
    };
    for (auto& row : {Row{"start\n\nexpect text of Title/Text is Shop\n", "first.story:3: expect text of Title/Text is Shop\n    expected: Shop\n    but is:   Brambu Park\n"},
                      Row{"start\nexpect value of Volume is above 0.4", "expected: above 0.4\n    but is:   0.4\n"},
                      Row{"start\nexpect value of Volume is above what it was", "nobody knows what it was: say 'remember value of Volume' before"},
                      Row{"start\ntap Volme", "there is no 'Volme'; is it one of these?\n    Canvas/Panel/Volume\n"},
                      Row{"start\ntap Closed", "Canvas/Panel/Buttons/Closed cannot be used now"},
                      Row{"start\nwait at most 2 s until Evening is gone", "not within 2 seconds"},
                      Row{"tap Wave", "the game does not run"},
                      Row{"start\ndisk is full\nset preference a to 1", "first.story:3: set preference a to 1\n    the game reported an error: Cannot write"},
                      Row{"start\nclik on Wave", "first.story:2: clik on Wave\n    nobody knows this step\n    known: (tap|click|touch) [on] {place}"},
                      Row{"repeat 2 times\nstart", "first.story:1: there is no 'end' to this"}}) {
        CAPTURE(row.story);
        Told told = Play(row.story);
        CHECK(told.result == 1);
        CHECK_MESSAGE(told.words.find(row.told) != std::string::npos, told.words);
    }
}

TEST_CASE("a story outlives the game's process") {
    Told told = Play(R"(
        set zone to +2
        it is 2025-05-04 23:00
        start with a new save
        set preference coins to 5
        remember preference coins
        type "unseen"
        kill
        expect game is ended
        wait 1 hour
        start
        expect clock contains "2025-05-05 00:00:0"
        expect preference coins is 5
        expect preference coins is what it was
        set preference coins to 6
        set preference price to 1
        expect preference coins is what it was before plus the preference price
        expect preference coins is above what it was
        expect preference coins is the same as preference coins
        quit
        for each way in kill within 5 ms, quit
            start again
            expect preference coins is 6
            {way}
        end
        start with a new save
        print preference coins
        pause
        wait 3 days
        resume
        print clock)");
    CHECK(told.result == 0);
    CHECK(told.words == "preference coins: missing\nclock: 2025-05-08 00:00:00\n");
}

TEST_CASE("a story answers for the server and for the phone") {
    const std::vector<StoryStepLine> steps{{"outside.story", 1, ""}};
    StoryMemory memory;
    StoryStage stage(steps, memory, {.scene = "Sample"});
    auto say = [&](const std::string& step) { StoryStep::Find(step).Do(stage); };
    Http& http = stage.world.Part<Http>();
    say("server answers POST */login with {\"ok\": true}");
    say("server answers any *news* with status 500");
    say("server never answers get */time");
    HttpCall login = http.Send({"POST", "https://park/login", {}, "me"}), news = http.Send({"GET", "https://park/news"});
    HttpCall time = http.Send({"GET", "https://park/time"}), other = http.Send({"GET", "https://elsewhere"});
    stage.world.Frame(1);
    CHECK(login.Reply().body == "{\"ok\": true}");
    CHECK(news.Reply().status == 500);
    CHECK_FALSE(time.IsDone());
    CHECK((other.IsDone() && other.Reply().status == 0));
    CHECK(stage.Ask("requests").starts_with("POST https://park/login me\nGET https://park/news"));

    say("phone answers com.park.Shop.buy with 5");
    std::string bought;
    NativeObject listener("com.park.Listener");
    listener.On("onBought", [&](std::string what, int count) { bought = what + std::to_string(count); });
    CHECK(stage.world.Part<NativeBridge>().Class("com.park.Shop").Call("buy", "coins", listener).As<int>() == 5);
    say("phone calls Listener.onBought with \"coins\", 3");
    CHECK(bought == "coins3");
    CHECK(stage.Ask("phone calls") == "com.park.Shop.buy(coins, com.park.Listener)");
}
