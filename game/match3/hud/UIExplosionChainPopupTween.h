#pragma once

#include <vector>

#include "engine/text/TextSettings.h"
#include "game/ui/motion/UIElementBaseAnimation.h"

// Words that float up where a chain of explosions has ended, the greater the longer it was.
class UIExplosionChainPopupTween : public UIElementBaseAnimation {
 public:
    Vec3 pos;
    int length = 0;
    std::vector<float> scales;             // for each length, from 0 on
    std::vector<TextGradient> colors;      // one of them, by chance

    void ShowElement(UIAnimationMode mode) override;
    void HideElement(UIAnimationMode mode) override;
    bool IsAnimationPlaying() const override { return _animate; }

 private:
    bool _animate = false;
};
