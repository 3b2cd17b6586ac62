#pragma once

#include "engine/assets/Asset.h"
#include "engine/graphics/Image.h"

// A picture that can be drawn. Its pixels go to the graphics device when they are first needed there, and the
// program's own copy goes then; without a device it just stays.
class Texture : public Asset {
 public:
    explicit Texture(Image image, Filter filter = Filter::Smooth, Wrap wrap = Wrap::Clamp);
    // One that cameras draw into.
    static std::unique_ptr<Texture> ForDrawing(int width, int height);

    // The form in which bundles hold textures: no more to do than to upload it.
    static std::string Pack(const Image& image, Filter filter = Filter::Smooth, Wrap wrap = Wrap::Clamp);
    static std::unique_ptr<Texture> Unpack(std::string_view bytes);   // none when they are damaged

    int Width() const { return layout.width; }
    int Height() const { return layout.height; }
    Vec2 Size() const { return {static_cast<float>(layout.width), static_cast<float>(layout.height)}; }

    // New pixels for a part of it, in the texture's own format; x and y count columns and rows from the first.
    void Update(const PixelRect& area, const uint8_t* pixels, int rowPixels);

    DeviceTexture* On(GraphicsDevice& device);   // none when its pixels went to another device

 private:
    explicit Texture(TextureLayout layout) : layout(layout) {}

    TextureLayout layout;
    Image image;
    std::shared_ptr<DeviceTexture> uploaded;
};
