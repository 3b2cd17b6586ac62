#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Math.h"

// A corner of a triangle, as the device reads it.
struct Vertex {
    Vec3 position;
    Vec2 uv;        // in the texture; 0,0 is its first row and column
    Vec2 place;     // in the whole picture that it belongs to: 0,0 lower left to 1,1 upper right
    Color32 color;
};

enum class PixelFormat : uint8_t {
    Color,   // four bytes: red, green, blue, alpha; the first three already times the alpha
    Alpha,   // one byte: white with that alpha
};
enum class Filter : uint8_t { Smooth, Sharp, Mipmapped };   // Mipmapped: for what is also shown much smaller than it is
enum class Wrap : uint8_t { Clamp, Repeat };
enum class Blend : uint8_t { Normal, Additive, Multiply };

struct TextureLayout {
    int width = 0, height = 0;
    PixelFormat format = PixelFormat::Color;
    Filter filter = Filter::Smooth;
    Wrap wrap = Wrap::Clamp;
    bool isTarget = false;   // can be drawn into

    size_t Bytes() const { return static_cast<size_t>(width) * static_cast<size_t>(height) * (format == PixelFormat::Color ? 4 : 1); }
    size_t BytesOnDevice() const { return Bytes() * (filter == Filter::Mipmapped ? 4 : 3) / 3; }   // with its smaller copies
};

// Masks: an area drawn with Raise counts one level more; what follows is drawn only where the level is reached.
enum class StencilUse : uint8_t { Keep, Raise, Lower };
struct Stencil {
    StencilUse use = StencilUse::Keep;
    uint8_t level = 0;   // 0: everywhere
    bool operator==(const Stencil&) const = default;
};

struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;
    bool operator==(const PixelRect&) const = default;
};

struct FrameStatistics {
    int drawCalls = 0, triangles = 0, vertices = 0;
};

// In the device's memory. They go with their last holder, or with the device.
struct DeviceTexture;
struct DeviceShader;

// The only way to the pixels of the screen. All of it belongs to the main thread.
class GraphicsDevice {
 public:
    GraphicsDevice();   // for the window that is being opened
    ~GraphicsDevice();
    GraphicsDevice(const GraphicsDevice&) = delete;

    // The system took all that lay on it. Textures and shaders from before are no longer its own.
    void StartAnew();
    int Starts() const { return starts; }   // another number: everything has to be made again

    std::string Name() const;

    // Rows follow each other from v = 0 upwards. Without pixels it shows anything until all of it was updated.
    std::shared_ptr<DeviceTexture> MakeTexture(const TextureLayout& layout, const void* pixels);
    // `rowPixels`: how far apart the rows lie in memory. What is mipmapped is complete after its last row. Nothing
    // happens when the texture's device has gone.
    static void Update(DeviceTexture& texture, const PixelRect& area, const void* pixels, int rowPixels);
    bool Owns(const DeviceTexture* texture) const;
    size_t TextureBytes() const;            // of all textures together

    // None, and the compiler's words in the log, when it is wrong.
    std::shared_ptr<DeviceShader> MakeShader(std::string_view name, std::string_view vertexCode, std::string_view fragmentCode);
    int FindUniform(const DeviceShader& shader, const char* name) const;   // -1: it has none, and setting it does nothing

    // --- drawing, in this order: where, with what, how
    void SetWindowSize(int width, int height);
    void DrawInto(DeviceTexture* target);   // none: the window
    void Clear(Color color);                // and all masks
    void LoadVertices(const Vertex* vertices, size_t count);
    void LoadIndices(const uint32_t* indices, size_t count);

    void Use(const DeviceShader& shader);
    void SetUniform(int uniform, float value);
    void SetUniform(int uniform, Color value);
    void SetUniform(int uniform, const Matrix& value);
    void SetUniform(int uniform, int textureUnit);
    void SetTexture(int unit, const DeviceTexture& texture);
    void SetBlend(Blend blend);
    void SetStencil(Stencil stencil);
    void SetScissor(const PixelRect* area);   // none: everywhere

    void Draw(size_t firstIndex, size_t count);   // triangles
    void Finish();                                // waits until all is drawn

    // Four bytes a pixel, rows from the bottom.
    void ReadPixels(const PixelRect& area, void* pixels);

    FrameStatistics statistics;   // counted up; whoever shows frames sets it back

 private:
    friend struct DeviceTexture;
    friend struct DeviceShader;
    friend class TextureMaker;
    struct Inner;
    std::shared_ptr<Inner> inner;
    int starts = 0;
};

// Makes textures on another thread, while the main thread draws on. Made and ended on the main thread.
class TextureMaker {
 public:
    static std::unique_ptr<TextureMaker> For(const GraphicsDevice& device);   // none where only one thread may draw
    ~TextureMaker();
    TextureMaker(const TextureMaker&) = delete;

    std::shared_ptr<DeviceTexture> Make(const TextureLayout& layout, const void* pixels);   // complete when it returns
    void Leave();   // the last call of that thread

 private:
    TextureMaker() = default;
    struct Context;
    std::unique_ptr<Context> context;
    std::weak_ptr<GraphicsDevice::Inner> device;
};
