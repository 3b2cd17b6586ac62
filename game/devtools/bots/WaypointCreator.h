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

// The testers' button: from the first press on each click in the park drops one, and the log says where. The next press
// takes all of them away.
class WaypointButton : public Component {
 public:
    void Press();
};
