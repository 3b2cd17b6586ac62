#include "engine/graphics/Texture.h"

#include <cstring>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(Texture) { type.Base<Asset>(); }

Texture::Texture(Image source, Filter filter, Wrap wrap)
    : layout{source.width, source.height, source.format, filter, wrap}, image(std::move(source)) {}

std::unique_ptr<Texture> Texture::ForDrawing(int width, int height) {
    return std::unique_ptr<Texture>(new Texture(TextureLayout{.width = width, .height = height, .isTarget = true}));
}

// What stands before the pixels in a packed texture.
struct PackedTexture {
    char mark[4] = {'T', 'E', 'X', '1'};
    uint16_t width = 0, height = 0;
    PixelFormat format = PixelFormat::Color;
    Filter filter = Filter::Smooth;
    Wrap wrap = Wrap::Clamp;
    uint8_t unused = 0;
};

std::string Texture::Pack(const Image& image, Filter filter, Wrap wrap) {
    PackedTexture head{.width = static_cast<uint16_t>(image.width), .height = static_cast<uint16_t>(image.height), .format = image.format, .filter = filter, .wrap = wrap};
    std::string packed(reinterpret_cast<const char*>(&head), sizeof(head));
    return packed.append(image.pixels.begin(), image.pixels.end());
}

std::unique_ptr<Texture> Texture::Unpack(std::string_view bytes) {
    PackedTexture head;
    if (bytes.size() < sizeof(head) || std::memcmp(bytes.data(), head.mark, sizeof(head.mark)) != 0) return nullptr;
    std::memcpy(&head, bytes.data(), sizeof(head));
    Image image;
    image.width = head.width;
    image.height = head.height;
    image.format = head.format;
    bytes.remove_prefix(sizeof(head));
    if (head.format > PixelFormat::Alpha || head.filter > Filter::Mipmapped || head.wrap > Wrap::Repeat || bytes.empty() ||
        bytes.size() != static_cast<size_t>(image.width) * image.height * image.PixelBytes())
        return nullptr;
    image.pixels.assign(bytes.begin(), bytes.end());
    return std::make_unique<Texture>(std::move(image), head.filter, head.wrap);
}

static const AssetKind packedTextures(".texture", [](std::string_view bytes, const std::string& address) {
    auto texture = Texture::Unpack(bytes);
    if (!texture) Log::Error("{}: a damaged texture", address);
    return texture;
});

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
