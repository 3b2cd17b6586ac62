#pragma once

#include <string>

#include "engine/scene/Component.h"

class CharacterAnimatorController;
class MovementController;

// An animated thing of the park that cutscenes call by its name.
class AnimationObject : public Component {
 public:
    std::string ObjectName;
    Ref<CharacterAnimatorController> AnimController;   // those of the same object; it may have none
    Ref<::MovementController> MovementController;

    void WhenCreated() override;
    void WhenStarted() override { Register(); }

 private:
    void Register();
    bool m_Inited = false;
};
