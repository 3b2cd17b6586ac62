#pragma once

#include "engine/scene/SceneObject.h"

// Stands on what only its author should see: it is gone before the first frame. Spare: no template has it yet.
class DisableComponent : public Component {
 public:
    void WhenStarted() override { object->SetActive(false); }
};
