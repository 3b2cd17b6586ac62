#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/park/buildings/BuildingTransitionType.h"

class Building;
class BuildingInteract;

// A building as it stands in the park: one object for each of its looks, named as the look, of which one is shown. Some
// have things around them that come one after the other while the story works there.
class BuildingGameObject : public Component {
 public:
    std::string buildingName;
    std::vector<Ref<SceneObject>> buildingSkins, buildingCraftStages;
    std::vector<Ref<SceneObject>> goTransitions;   // whose components celebrate a change
    Ref<SceneObject> iconAttachPoint;              // where its icons hang, and where the camera looks
    Ref<BuildingInteract> buildingInteract;

    Building* Parent = nullptr;                    // none until the two are linked

    virtual void ForceUpdateSkin(const std::string& skinName, BuildingTransitionType transitionType);   // at once
    virtual void UpdateSkin(const std::string& skinName, BuildingTransitionType transitionType);
    virtual void UpdateCraft(const std::string& craftStageName);
    SceneObject* GetIconAttachPoint() const { return iconAttachPoint; }
    void AimCamera();
    void OnBuildingPress();                        // touches, for whoever hears of them
    void OnBuildingClick();

 protected:
    void UpdateIcon();                             // of the work on it
    void ShowState(SceneObject& skin) const;       // what it has for work under way, done, and none
    void AnimateBuildingTransition(BuildingTransitionType transition, const std::string& newSkin);
};
