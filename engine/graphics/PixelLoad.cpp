/*
 * Unpacks a texture's bytes once and brings them to the device, whole through a TextureMaker or in
 * portions through CopyTo. CopyTo needs Unpack to have finished, and `pixels` is kept until the
 * last row is copied.
 */
#include "engine/graphics/PixelLoad.h"

#include <algorithm>

#include "engine/base/Log.h"

void PixelLoad::Unpack(TextureMaker* maker) {
    std::call_once(once, [&] {
        pixels.reset(new uint8_t[bytes.Size()]);   // not cleared before it is filled
        try {
            bytes.ReadInto(pixels.get());
        } catch (const std::exception& error) {
            Log::Error("A texture is missing: {}", error.what());
            pixels.reset();
        }
        if (pixels && maker) texture = maker->Make(layout, pixels.get());
        if (texture) pixels.reset();
        // Set last, so that a thread which sees it true finds `pixels` and `texture` settled.
        isUnpacked = true;
    });
}

size_t PixelLoad::CopyTo(GraphicsDevice& device, size_t most) {
    if (IsDone()) return 0;
    if (!device.Owns(texture.get())) {   // at first, and when the device has lost all meanwhile
        texture = device.MakeTexture(layout, nullptr);
        // A new texture has no rows yet, so copying starts over; `pixels` still holds them all.
        rowsThere = 0;
        return layout.Bytes();
    }
    const size_t rowBytes = layout.Bytes() / static_cast<size_t>(layout.height);
    const int rows = std::min(layout.height - rowsThere, std::max(1, static_cast<int>(most / rowBytes)));
    const PixelRect area{0, rowsThere, layout.width, rows};
    device.Update(*texture, area, pixels.get() + static_cast<size_t>(rowsThere) * rowBytes, layout.width);
    rowsThere += rows;
    if (rowsThere == layout.height) pixels.reset();
    return static_cast<size_t>(rows) * rowBytes;
}
