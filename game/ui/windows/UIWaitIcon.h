#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIImage.h"

// A ring that empties and fills again and again while something is on its way.
class UIWaitIcon : public Component {
 public:
    Ref<UIImage> image;
    float duratation = 0.8f;   // seconds of one filling or emptying

    void WhenCreated() override;
    void WhenEnabled() override { sequence.Resume(); }
    void WhenDisabled() override { sequence.Pause(); }

 private:
    Tween sequence;
};
