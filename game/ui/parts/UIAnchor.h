#pragma once

#include "game/ui/parts/IAnchor.h"

// Makes a place on the screen known by its name, while it is there.
class UIAnchor : public Component, public IAnchor {
 public:
    std::string m_Id;
    Ref<SceneObject> position;   // none: its own object

    const std::string& Id() const override { return m_Id; }
    SceneObject* Position() const override { return position ? position.Get() : object; }

    void WhenEnabled() override;
    void WhenDisabled() override;
};
