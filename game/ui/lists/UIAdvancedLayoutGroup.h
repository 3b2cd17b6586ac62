#pragma once

#include "engine/scene/SceneObject.h"

// Marks a group whose layout is made anew after it was filled.
class UIAdvancedLayoutGroup : public Component {
 public:
    void RebuildLayout();
};
