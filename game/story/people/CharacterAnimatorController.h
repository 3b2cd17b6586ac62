#pragma once

#include "engine/scene/Component.h"

// Leads a character through its animations. There are none yet.
class CharacterAnimatorController : public Component {
 public:
    void ResetAnimations() {}
};
