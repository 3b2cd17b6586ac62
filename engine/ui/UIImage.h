#pragma once

#include "engine/graphics/Sprite.h"
#include "engine/ui/UIGraphic.h"
#include "engine/ui/UISizes.h"

enum class UIDrawing : uint8_t {
    Simple,   // stretched
    Sliced,   // the borders keep their size
    Tiled,    // side by side, each in its own size
    Filled,   // a part of it, for bars and clocks
};

// A sprite in a rectangle; without one, a plain area.
class UIImage : public UIGraphic, public UISizeGiver {
 public:
    Ref<Sprite> sprite;
    UIDrawing drawing = UIDrawing::Simple;
    bool hasCenter = true;         // of a sliced one
    Fill fill;                     // of a filled one
    bool keepsAspect = false;      // as large as it fits, of a simple or filled one ...
    bool covers = false;           // ... or as large as it must be to leave no gap: it goes on beyond its rectangle
    float borderScale = 1;         // of a sliced or tiled one: how large its borders or tiles are

    void SetNativeSize();
    Vec2 NativeSize() const;       // in units of the canvas
    // Shown for a while instead of its own, by the control whose state it shows; none ends that.
    void SetStateSprite(Sprite* other) { stateSprite = other; }

    UISizes SizesAlong(Axis axis) override;

 protected:
    bool HasChanged() override;
    void BuildMesh(Mesh& mesh) override;
    Texture* GetTexture() const override;
    Sprite* ShownSprite() const { return stateSprite ? stateSprite : sprite; }

 private:
    struct Look {
        Sprite* sprite = nullptr;
        UIDrawing drawing = UIDrawing::Simple;
        bool hasCenter = true, keepsAspect = false, covers = false;
        float borderScale = 1;
        Fill fill;
    };
    Ref<Sprite> stateSprite;
    Look shown;
};

constexpr float kUIPixelsPerUnit = 100;   // a sprite with so many is as large as its pixels
