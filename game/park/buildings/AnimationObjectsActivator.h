#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

// Things that belong to the movements of a figure: the broom is there only while she sweeps.
class AnimationObjectsActivator : public Component {
 public:
    struct AnimationObjectData {
        std::string animName;
        Ref<SceneObject> gObject;
    };
    std::vector<AnimationObjectData> animObjects;
    bool OnlyOneObjActive = true;

    void SetActiveGameObject(std::string_view animName, bool active);

    void WhenEnabled() override;
};
