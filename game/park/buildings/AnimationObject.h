#pragma once

#include <string>

#include "engine/scene/Component.h"

// An animated thing of the park that cutscenes call by its name.
class AnimationObject : public Component {
 public:
    std::string ObjectName;
    void WhenCreated() override { Register(); }
    void WhenStarted() override { Register(); }

 private:
    void Register();
    bool m_Inited = false;
};
