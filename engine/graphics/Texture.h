#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/StoredBytes.h"
#include "engine/graphics/Image.h"

class PixelLoad;

// A picture that can be drawn. The device has its pixels only while it is seen, and may lose them at any time, so a
// texture knows where they come from. Those of a bundle stay there, packed.
class Texture : public Asset {
 public:
    explicit Texture(Image image, Filter filter = Filter::Smooth, Wrap wrap = Wrap::Clamp);
    // Of pixels that somebody else keeps for as long as this texture lives.
    Texture(const TextureLayout& layout, const uint8_t* pixels) : layout(layout), kept(pixels) {}
    Texture(const TextureLayout& layout, StoredBytes pixels) : layout(layout), stored(std::move(pixels)) {}
    // One that cameras draw into. What they drew goes with the device.
    static std::unique_ptr<Texture> ForDrawing(int width, int height);

    int Width() const { return layout.width; }
    int Height() const { return layout.height; }
    Vec2 Size() const { return {static_cast<float>(layout.width), static_cast<float>(layout.height)}; }

    // New pixels for a part of it, in the texture's own format; x and y count columns and rows from the first.
    void Update(const PixelRect& area, const uint8_t* pixels, int rowPixels);

    DeviceTexture* On(GraphicsDevice& device);   // however long that takes; Textures have one that does not wait

 private:
    friend class Textures;
    size_t Copy(GraphicsDevice& device, size_t most);   // of what was unpacked; returns how many bytes

    TextureLayout layout;
    Image image;                                 // its own pixels, if it has any
    const uint8_t* kept = nullptr;
    StoredBytes stored;
    std::shared_ptr<PixelLoad> load;             // of the stored ones, under way
    std::shared_ptr<DeviceTexture> onDevice;
    int64_t lastSeen = 0;                        // a frame of the Textures
};

// How bundles hold a texture: "sheet.texture" says what it is like, "sheet.pixels" beside it is ready for the device.
struct PackedTexture {
    std::string about, pixels;
    explicit PackedTexture(const Image& image, Filter filter = Filter::Smooth, Wrap wrap = Wrap::Clamp);
};
