#pragma once

#include "engine/scene/SceneObject.h"

// How a building answers a tap.
class BuildingAnimation : public Component {
 public:
    virtual void AnimateClick() {}
};

// It ducks a little, and is itself again.
class DefaultBuildingTweenAnimation : public BuildingAnimation {
 public:
    Ref<SceneObject> animRoot;
    float animDuration = 0.15f;   // seconds, down and up again
    float minScale = 0.94f;

    void AnimateClick() override;

 private:
    double _endAnimTime = -1;
};
