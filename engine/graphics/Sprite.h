#pragma once

#include "engine/assets/Asset.h"
#include "engine/graphics/Texture.h"

// How far the parts reach inwards that keep their size when a sprite is stretched, in its pixels.
struct SpriteBorder {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool IsNone() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
};

// A picture cut out of a texture. Several share one, so that they are drawn together.
class Sprite : public Asset {
 public:
    Sprite() = default;
    // The pivot in parts of the rectangle, all else in pixels from the lower left corner.
    Sprite(Texture* texture, Rect rect, Vec2 pivot = {0.5f, 0.5f}, float pixelsPerUnit = 100, SpriteBorder border = {});
    explicit Sprite(Texture* texture);   // all of it
    // With a texture of its own: a downloaded face, a picture of the screen.
    static std::unique_ptr<Sprite> FromImage(Image image, float pixelsPerUnit = 100);

    Ref<Texture> texture;
    Rect rect;
    Vec2 pivot{0.5f, 0.5f};
    float pixelsPerUnit = 100;
    SpriteBorder border;

    Vec2 PivotPixels() const { return pivot * rect.Size(); }
    Vec2 Size() const { return rect.Size() / pixelsPerUnit; }                      // in world units
    Rect LocalRect() const { return {-pivot.x * Size().x, -pivot.y * Size().y, Size().x, Size().y}; }
    Rect OuterUV() const;                                                          // its rectangle in parts of the texture

 private:
    std::unique_ptr<Texture> ownTexture;
};
