#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/park/buildings/BuildingInteract.h"
#include "game/story/cutscenes/ActionStage.h"

// Something that a character can do there. An asset names the stages, and how often each of them comes.
class BuildingInteractModifier : public BaseBuildingInteractModifier {
 public:
    static constexpr const char* FOLDER = "BuildingInteractScriptableObjects";

    std::string objectName;
    std::vector<std::shared_ptr<ActionStage>> stagesByWeight;   // each as often as its weight says

    void StartInteract() override;
    virtual void Action() {}

 private:
    bool PrepareStages();
};

// One of some characters comes to the building for it.
class BuildingInteractGoToModifier : public BuildingInteractModifier {
 public:
    std::string pointName;                                      // of the map, in place of the one in the stage
    int directionToLook = -1;
    std::vector<std::string> targets;

    void Action() override;
};
