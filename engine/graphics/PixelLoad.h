#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <utility>

#include "engine/assets/StoredBytes.h"
#include "engine/platform/GraphicsDevice.h"

// The pixels of a bundle's texture on their way to a device: unpacked by whoever comes first, and then either made into
// a texture on the same thread or copied by the main thread, row by row.
class PixelLoad {
 public:
    PixelLoad(StoredBytes bytes, const TextureLayout& layout) : bytes(std::move(bytes)), layout(layout) {}

    void Unpack(TextureMaker* maker = nullptr);            // on any thread; returns when it is done
    bool IsUnpacked() const { return isUnpacked; }

    // Copies at most so many bytes, but at least a row; returns how many. Making room for them is a step of its own.
    size_t CopyTo(GraphicsDevice& device, size_t most);
    bool IsDone() const { return isUnpacked && !pixels; }
    std::shared_ptr<DeviceTexture> Take() { return std::move(texture); }   // none: its bytes are damaged, as the log says

 private:
    const StoredBytes bytes;
    const TextureLayout layout;
    std::once_flag once;
    std::unique_ptr<uint8_t[]> pixels;
    std::atomic<bool> isUnpacked = false;
    std::shared_ptr<DeviceTexture> texture;
    int rowsThere = 0;
};
