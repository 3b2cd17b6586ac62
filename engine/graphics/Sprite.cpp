#include "engine/graphics/Sprite.h"

#include "engine/base/Describe.h"

DESCRIBE(SpriteBorder) {
    type.Field("left", &SpriteBorder::left);
    type.Field("bottom", &SpriteBorder::bottom);
    type.Field("right", &SpriteBorder::right);
    type.Field("top", &SpriteBorder::top);
}
DESCRIBE(Sprite) {
    type.Field("texture", &Sprite::texture);
    type.Field("rect", &Sprite::rect);
    type.Field("pivot", &Sprite::pivot);
    type.Field("pixelsPerUnit", &Sprite::pixelsPerUnit);
    type.Field("border", &Sprite::border);
}

Sprite::Sprite(Texture* texture, Rect rect, Vec2 pivot, float pixelsPerUnit, SpriteBorder border)
    : texture(texture), rect(rect), pivot(pivot), pixelsPerUnit(pixelsPerUnit), border(border) {}
Sprite::Sprite(Texture* texture) : Sprite(texture, {0, 0, texture->Size().x, texture->Size().y}) {}

Rect Sprite::OuterUV() const {
    if (!texture) return {0, 0, 1, 1};
    Vec2 size = texture->Size();
    return {rect.x / size.x, rect.y / size.y, rect.width / size.x, rect.height / size.y};
}
