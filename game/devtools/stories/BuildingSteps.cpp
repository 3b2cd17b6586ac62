#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/location/CameraController.h"
#include "game/park/location/LocationController.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/Quest.h"
#include "game/quests/QuestSystem.h"
#include "game/ui/windows/UIMainController.h"

// What the park's tale does with its buildings, for stories that play without it.

static Building& Find(StoryStage& stage, const Words& words) {
    stage.Park();
    Building* building = LocationController::Instance()->GetBuildingByName(words["building"]);
    if (!building) throw StoryFailure("there is no building '" + words["building"] + "'");
    return *building;
}

// One that the player may dress. The animals' homes are as the tale has built them.
static Building& FindDressed(StoryStage& stage, const Words& words) {
    Building& building = Find(stage, words);
    if (!building.GetDefaultCustomizeSkin()) throw StoryFailure("'" + words["building"] + "' has no looks to choose from");
    return building;
}

static BuildingGameObject& FindView(StoryStage& stage, const Words& words) {
    Building& building = Find(stage, words);
    if (!building.Object) throw StoryFailure("'" + words["building"] + "' is not to be seen");
    return *building.Object;
}

static void Build(StoryStage& stage, const Words& words) { Find(stage, words).StepProgress("building"); }

// As the scene does with which a quest begins that takes its time.
static void WorkOn(StoryStage& stage, const Words& words) {
    Building& building = Find(stage, words);
    Quests::Quest* quest = Quests::QuestSystem::Instance()->GetQuestByName(words["quest"]);
    if (!quest || quest->DurationTotal == 0) throw StoryFailure("'" + words["quest"] + "' is no quest that takes its time");
    quest->Status = Quests::Quest::State::Building;
    quest->TimedBuilding = building.buildingName;
    quest->StartTimer();
    building.ChangeProgressSkin("building");
}

static void Finish(StoryStage& stage, const Words& words) {
    Building& building = FindDressed(stage, words);
    building.MakeCustomizeable();
    building.ChangeCustomizeSkin(building.GetDefaultCustomizeSkin()->Name, BuildingTransitionType::MakeCustomizable);
}

static void OfferLook(StoryStage& stage, const Words& words) {
    Building& building = FindDressed(stage, words);
    FindWindow<UIGameWindow>()->OpenCustomizeBuildingWindow(
        &building, [](const auto&) {}, true);
}

static Vec2 PlaceOf(StoryStage& stage, const Words& words) {
    const BuildingGameObject& view = FindView(stage, words);
    return CameraController::Instance()->MainCamera->ToScreen(view.object->ToWorld({0, 0.9f, 0}));
}

static void LookAt(StoryStage& stage, const Words& words) { FindView(stage, words).AimCamera(); }

static const StoryStep buildingSteps[] = {
    {"work begins on building {building}", Build},
    {"quest {quest} works on building {building}", WorkOn},
    {"building {building} is finished", Finish},
    {"first look of building {building} is chosen", OfferLook},
    {"look at building {building}", LookAt},
};
static const StoryPlace buildingPlace("building {building}", PlaceOf);
static const StoryQuestion buildingLook("look of building {building}", [](StoryStage& stage, const Words& words) {
    const BuildingSkinOption* look = Find(stage, words).GetCurrentBuildingSkin();
    return look ? look->Name : std::string("none");
});
