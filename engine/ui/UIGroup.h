#pragma once

#include "engine/scene/Tintable.h"
#include "engine/ui/UIRect.h"

// Holds for everything below its object, together with the groups above.
class UIGroup : public Component, public Tintable {
 public:
    float opacity = 1;
    bool isInteractable = true;    // buttons and the like can be used
    bool blocksTouches = true;     // off: what lies below it catches no touch

    static bool IsInteractable(const SceneObject& object);   // as the groups above it say

    Color Tint() const override { return {1, 1, 1, opacity}; }
    void SetTint(Color tint) override { opacity = tint.a; }

    void WhenEnabled() override;
    void WhenDisabled() override;
};
