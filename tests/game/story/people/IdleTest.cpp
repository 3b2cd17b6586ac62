#include "game/quests/QuestSystem.h"
#include "tests/game/story/people/ParkPeople.h"

// Stages that last a while, so that it can be seen which one is played.
static std::string Idles(const std::vector<std::pair<const char*, int>>& stages) {
    std::string text;
    for (auto& [name, weight] : stages)
        text += std::string(text.empty() ? "" : ", ") + R"({"type": "ActionIdleNode", "stageName": ")" + name + R"(", "weight": )" + std::to_string(weight) +
                R"(, "action": [{"type": "PauseNode", "Duration": 1}]})";
    return R"({"type": "IdleObject", "stage": [)" + text + "]}";
}
static std::string At(const char* name) { return "settings/CharacterActionsScriptableObjects/" + std::string(name) + ".json"; }

TEST_CASE("a character does what he likes, as often as its weight says") {
    ParkPeople park({{At("AnnaDefaultIdle_spring"), Idles({{"never", 0}, {"rarely", 2}, {"often", 12}})}});
    Quests::QuestSystem::CreateInstance(true)->CurrentChaperId = "spring";
    auto& ai = *park.Put("Anna", {0, 0}, true).CharacterAI;
    std::map<std::string, int> played;
    std::shared_ptr<ActionStage> last;
    for (int i = 0; i < 60 * 400; ++i) {
        park.Pass();
        if (ai.ActionQueue.empty() || ai.ActionQueue.front() == last) continue;
        last = ai.ActionQueue.front();
        ++played[last->Name];
    }
    CHECK(played["never"] == 0);
    CHECK(played["rarely"] > 30);
    CHECK(played["often"] > 3 * played["rarely"]);   // 12 counts as 10
    CHECK(played["often"] < 8 * played["rarely"]);
}

TEST_CASE("a touch is answered first, and a scene drops whatever he was about") {
    ParkPeople park({{At("AnnaDefaultIdle_spring"), Idles({{"stand", 1}})}, {At("AnnaClickActions"), Idles({{"hello", 1}})}});
    Quests::QuestSystem::CreateInstance(true)->CurrentChaperId = "spring";
    auto& ai = *park.Put("Anna", {0, 0}, true).CharacterAI;
    auto now = [&] { return ai.GetCurrentAction() ? ai.GetCurrentAction()->Name : "nothing"; };
    park.SecondsUntil([&] { return now() == "stand"; });
    ai.StartClickAction();
    ai.StartClickAction();
    CHECK(now() == "hello");
    CHECK(ai.ActionQueue.size() == 2);
    CHECK(park.SecondsUntil([&] { return now() == "stand"; }) == doctest::Approx(1).epsilon(0.1));

    park->DisableCharacters();
    park.SecondsUntil([] { return false; }, 3);
    CHECK(now() == "nothing");
    park->EnableCharacters();
    park.SecondsUntil([&] { return now() == "stand"; }, 1);
    CHECK(now() == "stand");

    // Who has nothing to do is not in the park, until the story calls him.
    auto& dog = park.Put("Dog", {0, 0}, true);
    park.SecondsUntil([] { return false; }, 0.1f);
    CHECK_FALSE(dog.object->IsActive());
    CHECK(park->GetCharacterByName("Dog", true)->object->IsActive());
}
