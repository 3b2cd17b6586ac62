#include "game/story/cutscenes/ActionManager.h"
#include "game/story/people/PassersController.h"
#include "tests/game/story/people/ParkPeople.h"

static std::string Visitors(float least, float most) {
    std::string data;
    for (const char* name : {"Anna", "Bert", "Dog"})
        data += std::string(data.empty() ? "" : ", ") + R"({"type": "Passers.PassersData", "characterName": ")" + name +
                R"(", "logicCollection": [{"name": "Visit"}], "spawnCollection": [{"name": "a"}]})";
    return R"({"type": "Passers.PassersDataBase", "countOnScene": {"min": )" + std::to_string(least) + R"(, "max": )" + std::to_string(most) +
           R"(}, "delay": {"min": 0.5, "max": 1}, "data": [)" + data + "]}";
}

TEST_CASE("a visitor looks on while a scene is played, and goes on with his visit") {
    ParkPeople park({{"settings/ActionsScriptableObjects/scene.json", R"({"type": "QuestObject", "stage": [{"type": "ActionStageNode", "action": [{"type": "PauseNode", "Duration": 2}]}]})"},
                     {"settings/CharacterActionsScriptableObjects/Visit.json", R"({"type": "IdleObject", "stage": [{"type": "ActionIdleNode", "stageName": "visit", "weight": 1,
                         "action": [{"type": "GoToNamedPointNode", "pointName": "c", "Speed": 1}, {"type": "GoToAndDeleteNode", "pointName": "a", "Speed": 1}]}]})"}});
    Passers::PassersData data;
    data.logicCollection.push_back({"Visit", 1});
    Ref<CharacterSystem::BaseCharacter> anna = &park.Put("Anna", {0, 0}, true);
    anna->CharacterAI->passerData = &data;
    park.SecondsUntil([] { return false; }, 2);
    auto& scenes = *ActionManager::CreateInstance(true);
    scenes.ReadFromAsset("scene", nullptr, false);
    scenes.DoStart();
    park.SecondsUntil([&] { return !scenes.IsRunning; });
    REQUIRE(anna);
    CHECK(anna->GetPosition().x == doctest::Approx(2).epsilon(0.2));
    CHECK(park.SecondsUntil([&] { return !anna; }) > 6);
    CHECK_FALSE(anna);
}

TEST_CASE("visitors come, go home, and make room for others; while a scene is played all wait outside") {
    struct Row {
        float least, most;
        int atOnce;
    };
    for (auto& row : {Row{2.7f, 3, 2}, Row{3, 2, 2}}) {
        ParkPeople park({{"settings/PassersData/All.json", Visitors(row.least, row.most)},
                         {"settings/ActionsScriptableObjects/scene.json", R"({"type": "QuestObject", "stage": [{"type": "ActionStageNode", "action": [{"type": "PauseNode", "Duration": 5}]}]})"},
                         {"settings/CharacterActionsScriptableObjects/Visit.json", R"({"type": "IdleObject", "stage": [{"type": "ActionIdleNode", "stageName": "visit", "weight": 1,
                             "action": [{"type": "GoToNamedPointNode", "pointName": "d", "Speed": 2}, {"type": "GoToAndDeleteNode", "pointName": "a", "Speed": 2}]}]})"}});
        auto& scenes = *ActionManager::CreateInstance(true);
        scenes.ReadFromAsset("scene", nullptr, false);
        scenes.DoStart();
        auto* visitors = NewObject("Visitors")->Add<Passers::PassersController>();
        visitors->dataBaseName = "All";
        int most = 0, left = 0, before = 0;
        for (int frame = 0; frame < 60 * 60; ++frame) {
            park.Pass();
            if (scenes.IsRunning) CHECK(visitors->currentCount == 0);
            left += visitors->currentCount < before;
            most = std::max(most, before = visitors->currentCount);
        }
        CHECK(most == row.atOnce);
        CHECK(left > 5);
        DestroyNow(visitors->object);
        park.SecondsUntil([] { return false; }, 0.5f);
        CHECK(park->GetAllCharacters().empty());
    }
}
