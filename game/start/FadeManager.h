#pragma once

#include "engine/scene/World.h"
#include "engine/ui/UIImage.h"

// Tints the whole screen, and lets it clear up again.
class FadeManager : public Component {
 public:
    static inline WorldValue<Ref<FadeManager>> Instance;   // the newest one

    Ref<UIImage> FadeImage;

    void Fade(bool showing, float duration) { Fade(showing, duration, _color); }
    void Fade(bool showing, float duration, Color color);

    void WhenCreated() override { Instance = this; }
    void EachFrame() override;

 private:
    bool _isInTransition = false, _isShowing = false;
    float _transition = 0, _duration = 0;   // 0 clear, 1 tinted; seconds
    Color _color{0, 0, 0, 1};
};
