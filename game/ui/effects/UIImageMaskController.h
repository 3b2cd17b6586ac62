#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/BoundEvent.h"
#include "engine/ui/UIImage.h"

// Lays the shape of a texture over an image: a hole in the dark, or a spot of light. The image's material paints with
// "ImageMask". What a tween changes here is seen after ApplyParams; its onUpdate usually calls that. Spare: no window
// has any of these yet.
class UIImageMaskController : public Component {
 public:
    Ref<UIImage> mask;
    bool isOn = true;
    Ref<Texture> texture;
    Vec2 position, size{100, 100}, pivot{0.5f, 0.5f}, scale{1, 1};   // in pixels of the screen
    Vec2 slice;                                                     // so much of each side keeps its size
    float opacity = 1;
    float additive = 0;                                             // 0: the shape is a hole, 1: only the shape is seen
    bool flipXY = false, mirrorX = false, mirrorY = false;
    bool ApplyOnAwake = false;

    void ApplyParams();

    void WhenCreated() override {
        if (ApplyOnAwake) ApplyParams();
    }
};

// Changes one thing of a mask in its time.
class ImageMaskTween : public Component {
 public:
    Ref<UIImageMaskController> mask;
    bool autoPlay = false;
    float delay = 0, duration = 0;
    Easing ease = Easing::Linear;
    BoundEvent<> onStart, onUpdate, onEnd;

 protected:
    void Tell(Tween tween);
};

class DOImageMaskOpacityTween : public ImageMaskTween {
 public:
    float startOpacity = 0, endOpacity = 1;

    void Play();
    void WhenStarted() override {
        if (autoPlay) Play();
    }
};

class DOImageMaskScaleTween : public ImageMaskTween {
 public:
    Vec2 startScale, endScale;   // as drawn on a canvas that is not scaled

    static Vec2 GetConvertedScale(Vec2 value);
    void Play();
    void WhenStarted() override;
};

// Takes the mask to an element.
class DOImageMaskSetPosition : public Component {
 public:
    Ref<UIImageMaskController> mask;
    Ref<UIRect> root;
    Vec2 offset;

    void SetPosition();
};
