#pragma once

#include <string>

#include "engine/scene/Component.h"

// An animated thing of the park that cutscenes call by its name.
class AnimationObject : public Component {
 public:
    std::string ObjectName;
    void WhenCreated() override;
};
