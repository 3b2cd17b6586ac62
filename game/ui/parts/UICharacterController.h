#pragma once

#include "engine/animation/Figure.h"

// A figure on a screen that makes its entrance when something appears, and then idles. Spare: no window has it yet.
class UICharacterController : public Component {
 public:
    Ref<Figure> skelAnim;
    std::string startAnim, idleAnim;
    Ref<SceneObject> tergetObj;   // what must appear

    void WhenEnabled() override;
    void EachFrame() override;

 private:
    void PlayStart();
    void PlayIdle();

    float animDuration = 0, scaleTime = 1;
    bool activObj = false;
};
