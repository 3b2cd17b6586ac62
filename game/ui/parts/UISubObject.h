#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// Objects elsewhere that are seen while this one is. Spare: no window has it yet.
class UISubObject : public Component {
 public:
    std::vector<Ref<SceneObject>> objects;

    virtual void ForceUpdate() { Activate(object->IsActive()); }
    virtual void Activate(bool value);

    void WhenEnabled() override { Activate(true); }
    void WhenDisabled() override { Activate(false); }
};
