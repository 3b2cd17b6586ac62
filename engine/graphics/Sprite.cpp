/*
 * Describes sprites and their borders, builds sprites from textures or images, and turns their
 * pixel rectangles into texture coordinates. Content ending in .png passes through ReadPicture to
 * FromImage, so each such sprite owns its texture.
 */
#include "engine/graphics/Sprite.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"

DESCRIBE(SpriteBorder) {
    type.Fields<&SpriteBorder::left, &SpriteBorder::bottom, &SpriteBorder::right, &SpriteBorder::top>();
}
DESCRIBE(Sprite) {
    type.Base<Asset>();
    type.Fields<&Sprite::texture, &Sprite::rect, &Sprite::pivot, &Sprite::pixelsPerUnit, &Sprite::border>();
}

Sprite::Sprite(Texture* texture, Rect rect, Vec2 pivot, float pixelsPerUnit, SpriteBorder border)
    : texture(texture), rect(rect), pivot(pivot), pixelsPerUnit(pixelsPerUnit), border(border) {}
// Reads the size at once, so the texture must not be null.
Sprite::Sprite(Texture* texture) : Sprite(texture, {0, 0, texture->Size().x, texture->Size().y}) {}

std::unique_ptr<Sprite> Sprite::FromImage(Image image, float pixelsPerUnit) {
    auto texture = std::make_unique<Texture>(std::move(image));
    auto sprite = std::make_unique<Sprite>(texture.get());
    sprite->pixelsPerUnit = pixelsPerUnit;
    // Moving the owner leaves the texture where it is, so the reference taken above still holds.
    sprite->ownTexture = std::move(texture);
    return sprite;
}

// Single pictures in the content. Those of a bundle lie together on textures that are ready to upload.
static std::unique_ptr<Sprite> ReadPicture(std::string_view bytes, const std::string& address) {
    Image image;
    if (!image.Read(bytes, address)) return nullptr;
    return Sprite::FromImage(std::move(image));
}
static const AssetKind pngPictures(".png", ReadPicture);

// A rectangle {50, 25, 100, 50} on a 200 by 100 texture gives {0.25, 0.25, 0.5, 0.5}.
Rect Sprite::OuterUV() const {
    if (!texture) return {0, 0, 1, 1};
    Vec2 size = texture->Size();
    return {rect.x / size.x, rect.y / size.y, rect.width / size.x, rect.height / size.y};
}
