#pragma once

#include "engine/scene/SceneObject.h"
#include "game/park/buildings/Building.h"

// Parts of a look that tell how far the work on the building is. Each may be missing.
class BuildingSkinGameObject : public Component {
 public:
    Ref<SceneObject> goBuildingState, goWaitingForButtonState, goBuildState;   // under way, done, none

    void UpdateByState(Building::State state);
};
