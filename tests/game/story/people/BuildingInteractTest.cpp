#include "game/story/cutscenes/nodes/WalkNodes.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/BuildingInteractModifier.h"
#include "game/story/people/MainCharacterAI.h"
#include "tests/game/Game.h"

namespace {

const Game::Content kVisits{
    {"settings/BuildingInteractScriptableObjects/Drink.json", R"({"type": "IdleObject", "stage": [
        {"type": "ActionIdleNode", "stageName": "sip", "weight": 1, "action": [{"type": "GoToNamedPointNode", "pointName": "gate"}]},
        {"type": "ActionIdleNode", "stageName": "never", "weight": 0},
        {"type": "ActionIdleNode", "stageName": "gulp", "weight": 3, "action": [{"type": "GoToNamedPointNode", "pointName": "gate"}]}]})"},
    {"settings/BuildingInteractScriptableObjects/Look.json", R"({"type": "IdleObject", "stage": [{"type": "ActionIdleNode", "stageName": "look", "weight": 0}]})"},
    {"settings/BuildingInteractScriptableObjects/Nothing.json", R"({"type": "IdleObject", "stage": [{"type": "ActionIdleNode"}, {"type": "ActionIdleNode"}]})"},
};

struct Park : Game {
    BuildingInteractGoToModifier* kiosk;
    Park() : Game(kVisits) {
        Start();
        kiosk = NewObject("Kiosk")->Add<BuildingInteractGoToModifier>();
    }
    std::string Stages(const char* asset) {
        heard.clear();
        kiosk->objectName = asset;
        kiosk->StartInteract();
        std::string all;
        for (auto& stage : kiosk->stagesByWeight) all += stage->Name + " ";
        return all;
    }
};

}   // namespace

TEST_CASE("what visitors do at a building comes as often as its weight says") {
    Park park;
    CHECK(park.Stages("Drink") == "sip gulp gulp gulp ");
    CHECK(park.heard == "Kiosk BuildingInteractGoToModifier \"Targets\" are empty.\n");
    CHECK(park.Stages("Look") == "look ");         // the only one comes in any case
    CHECK(park.Stages("Nothing").empty());
    CHECK(park.heard == "Nothing sum of weights is 0\n");
    CHECK(park.Stages("Sleep").empty());
    CHECK(park.heard.ends_with("BuildingInteractScriptableObjects/Sleep Transform:Kiosk\n"));
    park.Stages("");                               // nobody visits the guests' homes
    CHECK(park.heard.empty());
}

TEST_CASE("a tap on a building brings somebody to its door") {
    Park park;
    SceneObject* bo = NewObject("bo");
    auto* ai = bo->Add<MainCharacterAI>();
    auto* character = bo->Add<CharacterSystem::BaseCharacter>();
    character->characterName = "bo";
    character->CharacterAI = ai;
    park->AddCharacter(character);
    park.kiosk->targets = {"bo"};
    park.kiosk->pointName = "kiosk";
    park.kiosk->directionToLook = 3;
    park.Stages("Drink");
    CHECK(park.heard.empty());
    REQUIRE(ai->ActionQueue.size() == 1);
    auto walk = [](const ActionStage& stage) { return dynamic_cast<Cutscene::GoToNamedPointNode*>(stage.ActionQueue.front().Get()); };
    CHECK(walk(*ai->ActionQueue.front())->pointName == "kiosk");
    CHECK(walk(*ai->ActionQueue.front())->DirectionToLookAfter == 3);
    CHECK(walk(*park.kiosk->stagesByWeight.front())->pointName == "gate");   // others use the same asset
    park.kiosk->targets = {"nobody"};
    park.Stages("Drink");
    CHECK(ai->ActionQueue.size() == 1);
}
