#pragma once

#include <mutex>
#include <vector>

#include "engine/graphics/Texture.h"
#include "engine/platform/Threads.h"

// The pictures on a device. What lies in a bundle is unpacked on a thread of its own when it is first drawn, and is
// seen a moment later. What nobody has seen for a while makes room for others.
class Textures {
 public:
    explicit Textures(GraphicsDevice& device) : device(device) {}
    ~Textures();

    DeviceTexture* Find(Texture& texture);   // to draw it now; none: it is on its way
    void Prepare(Texture& texture);          // it will be drawn soon: it comes when nothing else is on its way
    bool AreReady() const;                   // all that was drawn is there
    bool waits = false;                      // Find returns when it is there: for single pictures

    void EachFrame();                        // before drawing

 private:
    enum class OthersLeave : uint8_t { No, Perhaps };
    void Begin(Texture& texture);
    void UnpackWanted(OthersLeave others);
    void Unpack(std::shared_ptr<PixelLoad> next);
    OthersLeave LetGo();

    GraphicsDevice& device;
    std::vector<Ref<Texture>> fromBundles;   // there or on their way
    std::vector<Ref<Texture>> wanted;        // of these: not yet begun, for there was no room
    std::vector<Ref<Texture>> ahead;         // that nobody draws yet
    int64_t frame = 0;

    std::mutex lock;
    std::vector<std::shared_ptr<PixelLoad>> unpacked;   // they end on the main thread, as all textures do
    std::unique_ptr<TextureMaker> maker;
    Worker unpacker;
};
