#pragma once

#include <vector>

#include "game/park/pinned/UIMapAttachedElement.h"

class CustomizeInteract;

// Arrows over a house on which a finger rests: they light up one after the other until its wardrobe opens.
class UIBuildingArrowIcon : public UIMapAttachedElement {
 public:
    std::vector<Ref<SceneObject>> _images;   // its segments
    float _stageDuaration = 0.2f;            // seconds for each

    void AttachToBuildingInteract(CustomizeInteract* interact);
    void DetachIcon();
    void UpdateState() override;

 private:
    double _startTime = 0;
    Ref<CustomizeInteract> _buidlingInteract;
};
