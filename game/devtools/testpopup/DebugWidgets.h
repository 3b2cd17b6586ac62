#pragma once

#include "engine/scene/Component.h"

class UISlider;
class UIText;

// Writes how many frames a second there are; not for players.
class FpsCounterC : public Component {
 public:
    Ref<UIText> Text;
    float updateInterval = 0.5f;
    bool isEnable = false;

    void WhenStarted() override;
    void EachFrame() override;

 private:
    float accum = 0, frames = 0, timeleft = 0;
};

// How fast the game's time runs.
class TimeScaleController : public Component {
 public:
    Ref<UISlider> timeScaleSlider;

    void SetTimeScale(float value);
    void SetDefaultTimeScale();

    void WhenEnabled() override;
    void WhenDisabled() override;
};
