#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/graphics/Mesh.h"
#include "engine/graphics/Shaders.h"
#include "engine/graphics/Textures.h"

class Material;

// Collects what one camera sees and hands it to the device in as few calls as the picture allows: all that shares
// texture and material goes together, unless something else lies between and would be covered wrongly.
class Batcher {
 public:
    explicit Batcher(GraphicsDevice& device);
    ~Batcher();
    Textures textures;   // that it draws with

    void Begin(const Matrix& view, int width, int height);
    void End();

    // Corners: lower left, upper left, upper right, lower right. Without a texture the material's, or plain white.
    void DrawQuad(const Vertex (&corners)[4], Texture* texture, const Material* material = nullptr);
    void Draw(const Mesh& mesh, const Matrix& place, Color tint, Texture* texture, const Material* material = nullptr);

    void SetOpacity(float value) { opacity = value; }   // of all that comes, until it is 1 again

    // Until PopClip only this rectangle of the view shows, within those pushed before.
    void PushClip(Vec3 corner, Vec3 opposite);
    void PopClip();

    // Masks of any shape, one inside another: BeginMask, draw the shape, BeginMasked, draw what it holds, EndMasked.
    void BeginMask();
    void BeginMasked();
    void EndMasked();

 private:
    static constexpr uint32_t kNone = ~0u;
    struct Box;
    struct Item {
        uint32_t firstVertex, firstIndex, indexCount;   // indexCount 0: a quad
        uint32_t next;                                   // in the same batch
    };
    struct Clip {
        PixelRect area;
        Stencil stencil;
    };
    struct Batch {
        Texture* texture;
        const Material* material;
        uint32_t clip;
        uint32_t firstItem, lastItem, indexCount;
    };
    struct Mask {
        uint32_t outerClip, firstBatch, endBatch;
    };

    void Add(Item item, size_t vertexCount, Texture* texture, const Material* material);
    uint32_t FindBatch(const Box& box, Texture* texture, const Material* material) const;
    void SetClip(PixelRect area, Stencil stencil);
    void Close() { firstOpen = static_cast<uint32_t>(batches.size()); }   // nothing joins what lies before
    void WriteIndices();
    bool Submit(const Batch& batch, const Batch* before);

    GraphicsDevice& device;
    Shaders shaders;
    std::unique_ptr<Texture> white;
    Matrix view;
    int width = 0, height = 0;
    float opacity = 1;

    std::vector<Vertex> vertices;
    std::vector<uint32_t> meshIndices, indices;
    std::vector<Item> items;
    std::vector<Batch> batches;
    std::vector<Clip> clips;
    std::vector<uint32_t> clipStack;
    std::vector<Mask> masks;
    uint32_t clip = 0, firstOpen = 0;

    // Which items lie where in the view, so that a new one joins an older batch only when it covers nothing wrongly.
    struct Box {
        float left, right, bottom, top;
        uint32_t batch;
        bool Overlaps(const Box& o) const { return left < o.right && o.left < right && bottom < o.top && o.bottom < top; }
    };
    struct Lying {
        uint32_t item, below;
    };
    struct Tile {
        uint32_t upmost = kNone;      // index into `lying`
        uint32_t newestBatch = 0;
    };
    struct Span {
        int x0, x1, y0, y1;
    };
    Box BoxOf(size_t firstVertex, size_t vertexCount) const;
    bool IsInSight(const Box& box) const;
    static Span TilesOf(const Box& box);
    bool IsCovered(const Box& box, uint32_t batch) const;   // by something newer than that batch
    void Lay(uint32_t item);

    static constexpr int kTiles = 32;
    std::array<Tile, kTiles * kTiles> tiles;
    std::vector<Box> boxes;               // of each item
    std::vector<Lying> lying;
};
