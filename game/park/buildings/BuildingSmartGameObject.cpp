#include "game/park/buildings/BuildingSmartGameObject.h"

#include "engine/base/Describe.h"
#include "game/park/buildings/BuildingSkinChildItems.h"

DESCRIBE(BuildingSmartGameObject) {
    type.Base<BuildingGameObject>();
    type.Field<&BuildingSmartGameObject::buildingSkinComponents>();
}
DESCRIBE(BuildingSmartCustomizableGameObject) { type.Base<BuildingSmartGameObject>(); }

void BuildingSmartGameObject::ForceUpdateSkin(const std::string& skinName, BuildingTransitionType) {
    for (auto& skin : buildingSkinComponents)
        if (skin) skin->ForceSetSkin(skin->object->name == skinName);
}

void BuildingSmartGameObject::UpdateSkin(const std::string& skinName, BuildingTransitionType transition) {
    for (auto& skin : buildingSkinComponents) {
        if (!skin) continue;
        const bool isSelected = skin->object->name == skinName;
        if (transition == BuildingTransitionType::None) skin->ForceSetSkin(isSelected);
        else skin->SetSkin(isSelected, transition);
        if (isSelected) ShowState(*skin->object);
    }
    AnimateBuildingTransition(transition, skinName);
    UpdateIcon();
}

void BuildingSmartCustomizableGameObject::ForceUpdateSkin(const std::string& skinName, BuildingTransitionType transition) {
    BuildingSmartGameObject::ForceUpdateSkin(skinName, transition);
    lastSkinName = skinName;   // else the look that was last put on would seem to be on still
}

void BuildingSmartCustomizableGameObject::UpdateSkin(const std::string& skinName, BuildingTransitionType transition) {
    if (skinName == lastSkinName && transition != BuildingTransitionType::FreeCustomization) return;
    for (auto& holder : goTransitions) {
        auto* item = holder ? holder->Get<BuildingSkinChildItem>() : nullptr;
        if (item && item->tween.IsPlaying()) item->tween.Complete();
    }
    for (auto& skin : buildingSkinComponents) {
        if (!skin) continue;
        const std::string& name = skin->object->name;
        skin->SetSkin(name == skinName, transition);
        if (name == skinName) ShowState(*skin->object);
        else if (name != lastSkinName) skin->object->SetActive(false);
    }
    AnimateBuildingTransition(transition, skinName);
    UpdateIcon();
    lastSkinName = skinName;
}
