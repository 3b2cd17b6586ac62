#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

// A building as it stands in the park: one object for each of its looks, named as the look, of which one is shown.
class BuildingGameObject : public Component {
 public:
    std::string buildingName;
    std::vector<Ref<SceneObject>> buildingSkins;
};
