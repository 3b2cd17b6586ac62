#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Camera.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"

// Which build this is. Spare: no window has any of these yet.
class UIGameVersionText : public Component {
 public:
    Ref<UIText> text;
    void WhenStarted() override;
};

// A picture that stands with its pivot on its anchor, whatever its size.
class UIImageWithAnchor : public Component {
 public:
    bool ignoreX = false, ignoreY = false;   // that one stays as it is
    void SetSprite(Sprite* sprite);   // spare
};

// One of several pictures, by lot.
class UIRandomizeIcon : public Component {
 public:
    std::vector<Ref<Sprite>> sprites;
    void WhenStarted() override;
};

// Takes touches and shows nothing.
class UIRaycastTarget : public UIGraphic {
 protected:
    void BuildMesh(Mesh&) override {}
};

// Keeps a layer's proportions to the screen's width, whatever the screen is like.
class UIScaler : public Component {
 public:
    float defaultAspect = 1.7777778f;

    void SetScale();
    void WhenEnabled() override { SetScale(); }
    void WhenFocused(bool focused) override {
        if (focused) SetScale();
    }

 private:
    Ref<Camera> _camera;
};

// Where a renderer lies among the others.
class RendererSortLayer : public Component {
 public:
    Ref<Renderer> renderer;
    std::string sortingLayerName = "Default";
    int sortingOrder = 0;
    void WhenStarted() override;
};
class TrailSortLayer : public Component {    // for trails: above the board
 public:
    void WhenStarted() override;
};

// A gleam that an animation sends across an image.
class ShineHelper : public Component {
 public:
    Ref<Material> shineMaterial;
    float speed = 0.35f, shineWidth = 0.035f, power = 0.5f;
    float shineLocation = 0;                 // from the animation

    void WhenStarted() override;
    void EachFrame() override;

 private:
    Ref<UIImage> _image;
};
