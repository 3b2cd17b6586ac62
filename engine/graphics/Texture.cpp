/*
 * Brings the pixels of a texture onto a device and reads and writes its packed form. On returns
 * the device's copy and makes one when the device owns none: from stored bytes by way of a
 * PixelLoad, otherwise from the image, the kept pixels or zeros. Copy carries such a load forward
 * and ends it, and Update changes the device's copy and the image alike. PackedTexture splits an
 * image into a small head and raw pixels, and ReadTexture checks the two against each other before
 * it makes a texture.
 */
#include "engine/graphics/Texture.h"

#include <cstring>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/PixelLoad.h"
#include "engine/scene/World.h"

DESCRIBE(Texture) { type.Base<Asset>(); }

Texture::Texture(Image source, Filter filter, Wrap wrap)
    : layout{source.width, source.height, source.format, filter, wrap}, image(std::move(source)) {}

std::unique_ptr<Texture> Texture::ForDrawing(int width, int height) {
    // With no pixels given, On fills the target with zeros when it makes it.
    return std::make_unique<Texture>(TextureLayout{.width = width, .height = height, .isTarget = true}, nullptr);
}

// --- on the device

DeviceTexture* Texture::On(GraphicsDevice& device) {
    if (device.Owns(onDevice.get())) return onDevice.get();
    if (stored) {
        // A load that is already under way is carried on instead of begun anew. Copy resets it
        // when it is done, which ends the loop below.
        if (!load) load = std::make_shared<PixelLoad>(stored, layout);
        load->Unpack();
        while (load) Copy(device, layout.Bytes());
    }
    // After a damaged load there is still nothing on the device, and the code goes on to make a
    // clear texture.
    if (device.Owns(onDevice.get())) return onDevice.get();
    const uint8_t* pixels = image.IsEmpty() ? kept : image.pixels.data();
    const std::vector<uint8_t> clear(pixels ? 0 : layout.Bytes());
    onDevice = device.MakeTexture(layout, pixels ? pixels : clear.data());
    return onDevice.get();
}

// Needs a load. Once that is done its result is taken before the load is dropped, and the texture
// no longer counts as on its way.
size_t Texture::Copy(GraphicsDevice& device, size_t most) {
    const size_t copied = load->CopyTo(device, most);
    if (!load->IsDone()) return copied;
    onDevice = load->Take();
    load.reset();
    if (!onDevice) stored = {};   // damaged: from now on it is clear
    return copied;
}

void Texture::Update(const PixelRect& area, const uint8_t* pixels, int rowPixels) {
    // The image is changed as well, so that a copy made later, after the device lost this one,
    // starts with the new pixels.
    if (onDevice) GraphicsDevice::Update(*onDevice, area, pixels, rowPixels);
    if (image.IsEmpty()) return;
    size_t bytes = static_cast<size_t>(image.PixelBytes());
    // The two sides have different row lengths: the image's own width and rowPixels. In an image 8
    // wide with 4 bytes a pixel, an area at x 2, y 1 starts at byte (1 * 8 + 2) * 4 = 40.
    for (int row = 0; row < area.height; ++row)
        std::memcpy(&image.pixels[(static_cast<size_t>(area.y + row) * image.width + area.x) * bytes],
                    pixels + static_cast<size_t>(row) * rowPixels * bytes, area.width * bytes);
}

// --- in a bundle

struct TextureHead {
    // The head is stored as the plain bytes of this struct, so the order and size of its fields
    // are the format. The mark stands first, where ReadTexture compares it.
    char mark[4] = {'T', 'E', 'X', '2'};
    uint16_t width = 0, height = 0;
    PixelFormat format = PixelFormat::Color;
    Filter filter = Filter::Smooth;
    Wrap wrap = Wrap::Clamp;
    uint8_t unused = 0;
};

PackedTexture::PackedTexture(const Image& image, Filter filter, Wrap wrap) : pixels(image.pixels.begin(), image.pixels.end()) {
    const TextureHead head{.width = static_cast<uint16_t>(image.width),
                           .height = static_cast<uint16_t>(image.height),
                           .format = image.format,
                           .filter = filter,
                           .wrap = wrap};
    about.assign(reinterpret_cast<const char*>(&head), sizeof head);
}

static std::unique_ptr<Texture> ReadTexture(std::string_view bytes, const std::string& address) {
    TextureHead head;
    // The size is tested first, so the comparison cannot read past the end, and the mark is
    // compared while the head still holds its default.
    const bool isWhole = bytes.size() == sizeof head && std::memcmp(bytes.data(), head.mark, sizeof head.mark) == 0;
    if (isWhole) std::memcpy(&head, bytes.data(), sizeof head);
    const TextureLayout layout{head.width, head.height, head.format, head.filter, head.wrap};
    StoredBytes pixels = World::Current().Part<Assets>().Open(address + ".pixels");
    // The enums come from raw bytes and may hold any number, so their upper ends are checked
    // before a texture is made with them.
    const bool isKnown = head.format <= PixelFormat::Alpha && head.filter <= Filter::Mipmapped && head.wrap <= Wrap::Repeat;
    if (isWhole && isKnown && pixels && layout.Bytes() > 0 && pixels.Size() == layout.Bytes())
        return std::make_unique<Texture>(layout, std::move(pixels));
    Log::Error("{}: a damaged texture", address);
    return nullptr;
}
static const AssetKind packedTextures(".texture", ReadTexture);
