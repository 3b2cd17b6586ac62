#pragma once

#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/buildings/BuildingSkinComponent.h"

// A building whose looks know how to come and go. Spare: no building is of these kinds yet.
class BuildingSmartGameObject : public BuildingGameObject {
 public:
    std::vector<Ref<BuildingSkinComponent>> buildingSkinComponents;   // each on an object named as its look

    void ForceUpdateSkin(const std::string& skinName, BuildingTransitionType transitionType) override;
    void UpdateSkin(const std::string& skinName, BuildingTransitionType transitionType) override;
};

// One that the player may dress: of its old looks only the last one is still seen going.
class BuildingSmartCustomizableGameObject : public BuildingSmartGameObject {
 public:
    std::string lastSkinName;

    void ForceUpdateSkin(const std::string& skinName, BuildingTransitionType transitionType) override;
    void UpdateSkin(const std::string& skinName, BuildingTransitionType transitionType) override;
};
