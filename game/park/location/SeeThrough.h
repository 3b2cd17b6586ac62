#pragma once

#include <vector>

#include "engine/animation/Tween.h"
#include "engine/scene/Component.h"

// A thing or a person that fades for a while, so that one sees what is behind. All that is drawn of it comes back as it was.
class SeeThrough : public Component {
 public:
    static void Fade(SceneObject& whole, float opacity);   // 1: as it was
    static bool IsGone(const SceneObject& whole);          // nothing of it is seen
    static void Appear(SceneObject& whole);                // out of nothing
    static void Leave(const SceneObject& drawing);         // its picture fades where it is, while the thing itself may go

 private:
    struct Part {
        Ref<Component> component;
        float opacity;
    };
    void FadeTo(float opacity);
    void Show(float opacity);

    std::vector<Part> parts;
    float shown = 1, goal = 1;
    Tween fade;
};
