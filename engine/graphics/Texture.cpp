#include "engine/graphics/Texture.h"

#include <cstring>

Texture::Texture(Image source, Filter filter, Wrap wrap)
    : layout{source.width, source.height, source.format, filter, wrap}, image(std::move(source)) {}

std::unique_ptr<Texture> Texture::ForDrawing(int width, int height) {
    return std::unique_ptr<Texture>(new Texture(TextureLayout{.width = width, .height = height, .isTarget = true}));
}

void Texture::Update(const PixelRect& area, const uint8_t* pixels, int rowPixels) {
    if (uploaded) return GraphicsDevice::Update(*uploaded, area, pixels, rowPixels);
    size_t bytes = static_cast<size_t>(image.PixelBytes());
    for (int row = 0; row < area.height; ++row)
        std::memcpy(&image.pixels[(static_cast<size_t>(area.y + row) * image.width + area.x) * bytes],
                    pixels + static_cast<size_t>(row) * rowPixels * bytes, area.width * bytes);
}

DeviceTexture* Texture::On(GraphicsDevice& device) {
    if (device.Owns(uploaded.get())) return uploaded.get();
    if (uploaded && !layout.isTarget) return nullptr;
    uploaded = device.MakeTexture(layout, image.IsEmpty() ? nullptr : image.pixels.data());
    image = {};
    return uploaded.get();
}
