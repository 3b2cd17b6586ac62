#pragma once

#include <string>

#include "engine/ui/UIImage.h"
#include "game/park/pinned/UIMapAttachedElement.h"

class Building;
class BuildingGameObject;

enum class BuildingIconType { BuildingState = 0, WaitingForButton = 1 };

// Floats over a building on which a quest works. Touching it is touching the building.
class UIBuildingIconBase : public UIMapAttachedElement {
 public:
    UIBuildingIconBase() { _staysBelowCounters = true; }
    virtual BuildingIconType GetIconType() const = 0;
    void AttachToBuilding(Building& building);
    void OnIconClick();

 protected:
    Building* Target() const;

 private:
    std::string _parent;   // by name: the game's state is sometimes built anew
};

// How far the work is.
class UIBuildingIconBuildingState : public UIBuildingIconBase {
 public:
    Ref<UIImage> progressBarImage;
    float minValue = 0.05f;

    BuildingIconType GetIconType() const override { return BuildingIconType::BuildingState; }
    void UpdateState() override;
};

// The work is done, and somebody must come and look.
class UIBuildingIconWaitingForButtonState : public UIBuildingIconBase {
 public:
    BuildingIconType GetIconType() const override { return BuildingIconType::WaitingForButton; }
};
