#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

// Things that are seen while an animation plays: what somebody holds, or writes on.
class AnimationObjectsActivator : public Component {
 public:
    struct AnimationObjectData {
        std::string animName;
        Ref<SceneObject> gObject;
    };
    std::vector<AnimationObjectData> animObjects;
    bool OnlyOneObjActive = true;   // first all others go

    void SetActiveGameObject(const std::string& name, bool active);
};
