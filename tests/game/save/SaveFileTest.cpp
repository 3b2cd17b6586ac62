#include <signal.h>
#include <sys/wait.h>

#include "game/events/EventRecords.h"
#include "game/save/SaveUserData.h"
#include "game/story/cutscenes/ActionManager.h"
#include "tests/game/Game.h"

static const std::string kPhrase = "0123456789abcdef", kVector = "fedcba9876543210";

static void Put(const std::string& text) { CHECK(Files::Write(Game::SavePath(), text)); }
static std::string Encrypted(const std::string& text) { return StringCipher::Encrypt(text, kPhrase, kVector); }
static std::vector<std::string> OtherFiles() {   // beside the save and the preferences
    std::vector<std::string> others;
    for (auto& name : Files::List(World::Current().Part<Folders>().persistent))
        if (name.starts_with("data.") && name != "data.json") others.push_back(name);
    return others;
}

TEST_CASE("the save's cipher is the one that all players' files are written with") {
    struct Row {
        std::string plain, enciphered;
    };
    for (const Row& row : {Row{"", "DpFax5c4KalHtJ1ARN2V/g=="}, Row{std::string(15, 'a'), "nHbtlS1S8P9Qu5IvV7uFgQ=="},
                           Row{std::string(16, 'a'), "0UATkQcSKtMDoYAr6klHQtodqTebk8bltpXYnRWvx64="}, Row{"Brambu 玩", "J0HAWnPQGFm+i9mNridSjw=="}}) {
        CHECK(Encrypted(row.plain) == row.enciphered);
        CHECK(StringCipher::Decrypt(row.enciphered, kPhrase, kVector) == row.plain);
    }
    CHECK_THROWS(StringCipher::Decrypt("J0HAWnPQGFm+i9mNridSjw==", "another phrase..", kVector));
}

TEST_CASE("a save of the first version comes back whole, with every field of its eighteen parts") {
    Game game;
    const std::string text = Files::Read("tests/game/save/saves/first-version.txt").bytes;
    Put(Files::Read("tests/game/save/saves/first-version.json").bytes);
    auto save = Game::Saved();
    REQUIRE(save);
    CHECK(save->ToText() + "\n" == text);
    REQUIRE(save->eventData.events.size() == 5);
    CHECK(dynamic_cast<EventData::SPiggyBankEvent*>(save->eventData.GetEventSave("pig"))->balance == 450);
    CHECK(dynamic_cast<SChestEvent*>(save->eventData.GetEventSave("chests"))->match3Levels[0].step == 5);

    // Playing on with it loses nothing either.
    game.Start();
    StorageController::Instance()->SaveAllNow();
    save = Game::Saved();
    CHECK(save->progressData.GetRawCurrency(SoftCurrencyType::BrambuBirthday) == 77);   // a currency out of season
    CHECK(save->progressData.SavedCoins() == 1234);
    CHECK(save->eventData.events.size() == 5);
    CHECK(save->userData.userInputs[0].name == "Jörg \"玩\" \\");
    CHECK(save->questData.quests.size() == 1);
    CHECK(save->buildingData.buildings[0].Skins.size() == 2);
}

TEST_CASE("a file that holds no save is set aside, never written over") {
    for (const std::string& strange : {std::string("not a save"), std::string(), Encrypted("{\"progressData\": {"), Encrypted("[1]"),
                                       StringCipher::Encrypt("{}", "another phrase..", kVector),
                                       Files::Read("tests/game/save/saves/first-version.json").bytes.substr(0, 4000)}) {
        CAPTURE(strange.substr(0, 30));
        Game game;
        Put(strange);
        game.Start();
        CHECK(game->GetCoins() == 300);
        CHECK(game.heard.find("Cant decrypt saves!") != std::string::npos);
        CHECK(Files::Read(Game::SavePath()).bytes == strange);
        game->AddRewardCoins(5);
        StorageController::Instance()->SaveAllNow();
        CHECK(Game::Saved()->progressData.SavedCoins() == 305);
        REQUIRE(OtherFiles().size() == 1);
        const std::string aside = Files::Join(World::Current().Part<Folders>().persistent, OtherFiles()[0]);
        CHECK(Files::Read(aside).bytes == strange);
        CHECK(Files::Delete(aside));
    }
}

TEST_CASE("bytes that the disk does not give are not taken for a first start") {
    Game game;
    Files::MakeFolder(Game::SavePath());   // reads as an error
    game.Start();
    StorageController::Instance()->SaveAllNow();
    CHECK(Game::Saved());
    CHECK(OtherFiles().size() == 1);
}

TEST_CASE("a save from outside may lack things, have strange ones, and come from a newer game") {
    Game game;
    Put(Encrypted(R"({"fromTheFuture": [1], "progressData": {"BuildNumber": 99, "Boosters": [7], "Hearts": -2000000000, "later": {"x": 1},
        "Currencys": [{"type": 1, "value": 2147483640}, {"type": 1, "value": 1}], "additionalMatch3Levels": null, "ScheduledFUEs": 5},
        "eventData": {"items": [{"typeInfo": {"fullName": "FutureEvent"}, "JSONnodeData": "{}"}, {"typeInfo": {"fullName": "LevelBlock"}, "JSONnodeData": "{}"},
                                {"typeInfo": {"fullName": "EventData+SEvent"}}, {"typeInfo": {"fullName": "EventData+SEvent"}, "JSONnodeData": "{\"id\": \"kept\"}"}]}})"));
    game.Start();
    CHECK(game->GetBoosterCount(BoosterType::Lightning) == 7);
    CHECK(game->GetBoosterCount(BoosterType::OrangeLighting) == 0);
    CHECK(game->GetHearts() == 0);
    CHECK(game->GetMatch3Level() == 1);
    game->AddCoins(100, true);
    CHECK(game->GetCoins() == 2147483647);
    auto& events = StorageController::Instance()->Data().eventData.events;
    REQUIRE(events.size() == 1);
    CHECK(events[0]->id == "kept");
    CHECK(OtherFiles() == std::vector<std::string>{"data.build99.json"});   // with all that this game does not know

    Put(Encrypted("{}"));
    auto empty = Game::Saved();
    CHECK(empty->progressData.Hearts == 5);
    CHECK(empty->questData.currentChapter == "training");
}

TEST_CASE("a save waits for nobody and comes when it may") {
    Game game;
    game.Start();
    auto& storage = GlobalStorageController::Instance().LocalStorage;
    auto coinsInFile = [&] {
        while (storage.IsWriting()) usleep(100);
        auto save = Game::Saved();
        return save ? save->progressData.SavedCoins() : -1;
    };
    CHECK(coinsInFile() == -1);
    game->AddRewardCoins(1);
    game->AddRewardCoins(1);   // dropped while the first is on its way, or written after it
    CHECK(coinsInFile() >= 301);
    game.ChangeScene("BrambuScene", "Match3Scene");
    game->AddRewardCoins(10);
    CHECK(coinsInFile() < 312);
    StorageController::Instance()->SaveAll(true);
    CHECK(coinsInFile() == 312);
    ActionManager::CreateInstance(true)->IsRunning = true;
    game->AddRewardCoins(10);
    StorageController::Instance()->SaveAll(true);
    CHECK(coinsInFile() == 312);
    ActionManager::Instance()->IsRunning = false;

    for (int i = 0; i < 20; ++i) game->AddCoins(1, false);
    StorageController::Instance()->SaveAll(true);
    game.world.SetPaused(true);   // whatever is being written, the last state follows it
    CHECK(coinsInFile() == 342);
    game->AddCoins(1, true);
    game.world.Quit();
    CHECK(coinsInFile() == 343);
}

TEST_CASE("what a full disk refuses comes with the next save, and the old file stays until then") {
    Game game;
    game.Start();
    StorageController::Instance()->SaveAllNow();
    const std::string inTheWay = Game::SavePath() + ".new";
    CHECK(Files::MakeFolder(inTheWay));
    game->AddCoins(1, true);
    StorageController::Instance()->SaveAllNow();
    CHECK(game.heard.find("Cannot write") != std::string::npos);
    CHECK(Game::Saved()->progressData.SavedCoins() == 300);
    CHECK(Files::Delete(inTheWay));
    StorageController::Instance()->SaveAllNow();
    CHECK(Game::Saved()->progressData.SavedCoins() == 301);
}

TEST_CASE("a game that ends before it began leaves the save alone") {
    Game game;
    Put(Encrypted(R"({"progressData": {"Match3Level": 9}})"));
    GameController::CreateInstance(true);
    game.world.Quit();
    CHECK(game.heard == "");
    CHECK(Game::Saved()->progressData.Match3Level == 9);
}

TEST_CASE("killed at any moment, the game has its last save or the one before it") {
    int last = 0;
    for (int run = 0; run < 15; ++run) {
        pid_t child = fork();
        if (child == 0) {
            Game game;
            game.Start();
            for (;;) {
                game->AddCoins(1, true);
                StorageController::Instance()->SaveAll(false);
            }
        }
        usleep(60'000 + static_cast<useconds_t>(run) * 3'777);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        std::filesystem::remove_all(std::filesystem::temp_directory_path() / ("brambu-core-" + std::to_string(child)));
        Game after;
        if (!Files::Exists(Game::SavePath())) continue;   // killed before its first save
        auto save = Game::Saved();
        REQUIRE(save);
        CHECK(save->progressData.SavedCoins() >= last);
        last = save->progressData.SavedCoins();
    }
    CHECK(last > 300);
}
