#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

// Drops a waypoint of the park wherever the developer clicks.
class WaypointCreator : public Component {
 public:
    Ref<SceneObject> waypointPrefab;
    void WhenStarted() override;
    void EachFrame() override;
};
