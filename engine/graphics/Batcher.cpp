/*
 * Gathers quads and meshes between Begin and End, then draws them with one call for each batch
 * whose texture is ready. Items, batches and clips refer to each other by index in arrays that
 * Begin empties. Add drops what is out of sight, looks for an older batch to join, and notes the
 * item's box in a grid of tiles that later items are tested against. Clips and masks change the
 * current clip number, which is part of a batch's look. Begin must run before any drawing or
 * clipping, since it sets up clip 0.
 */
#include "engine/graphics/Batcher.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"

Batcher::Batcher(GraphicsDevice& device) : textures(device), device(device), shaders(device), white(new Texture(Image(1, 1, {}))) {}
Batcher::~Batcher() = default;

void Batcher::Begin(const Matrix& newView, int newWidth, int newHeight) {
    view = newView;
    width = newWidth;
    height = newHeight;
    opacity = 1;
    vertices.clear();
    meshIndices.clear();
    items.clear();
    batches.clear();
    // Clip 0 stands for the whole view with the default stencil. Submit compares against its area
    // to switch the scissor off, so it has to stay first.
    clips.assign(1, {{0, 0, width, height}, {}});
    clipStack.clear();
    masks.clear();
    clip = firstOpen = 0;
    boxes.clear();
    lying.clear();
    tiles.fill({});
}

// --- collecting

void Batcher::DrawQuad(const Vertex (&corners)[4], Texture* texture, const Material* material) {
    auto first = static_cast<uint32_t>(vertices.size());
    vertices.insert(vertices.end(), corners, corners + 4);
    Add({first, 0, 0, kNone}, 4, texture, material);
}

void Batcher::Draw(const Mesh& mesh, const Matrix& place, Color tint, Texture* texture, const Material* material) {
    if (mesh.triangles.empty()) return;
    auto first = static_cast<uint32_t>(vertices.size()), firstIndex = static_cast<uint32_t>(meshIndices.size());
    vertices.insert(vertices.end(), mesh.vertices.begin(), mesh.vertices.end());
    meshIndices.insert(meshIndices.end(), mesh.triangles.begin(), mesh.triangles.end());
    bool isTinted = !(tint == Color{});
    for (size_t i = first; i < vertices.size(); ++i) {
        vertices[i].position = place.TransformPoint(vertices[i].position);
        if (isTinted) vertices[i].color = Color::From(vertices[i].color) * tint;
    }
    Add({first, firstIndex, static_cast<uint32_t>(mesh.triangles.size()), kNone}, mesh.vertices.size(), texture, material);
}

// The newest batch with the same look, unless something that came later lies there already.
uint32_t Batcher::FindBatch(const Box& box, Texture* texture, const Material* material) const {
    constexpr uint32_t kSearched = 32;
    auto count = static_cast<uint32_t>(batches.size());
    uint32_t end = std::max(firstOpen, count > kSearched ? count - kSearched : 0);
    // The first match decides. If something newer covers it, an older match would be covered by
    // the same thing, so searching on is useless.
    for (uint32_t i = count; i-- > end;)
        if (batches[i].texture == texture && batches[i].material == material && batches[i].clip == clip)
            return i + 1 < count && IsCovered(box, i) ? kNone : i;
    return kNone;
}

void Batcher::Add(Item item, size_t vertexCount, Texture* texture, const Material* material) {
    // Settled before the search, so that naming the material's texture and leaving it out lead to
    // the same batch.
    if (!texture && material) texture = material->mainTexture;
    Box box = BoxOf(item.firstVertex, vertexCount);
    // The item's vertices and indices are the last in their arrays, so cutting back to its start
    // takes out this item alone.
    if (!IsInSight(box)) {
        vertices.resize(item.firstVertex);
        if (item.indexCount) meshIndices.resize(item.firstIndex);
        return;
    }
    if (opacity < 1)
        for (size_t i = item.firstVertex; i < vertices.size(); ++i)
            vertices[i].color.a = static_cast<uint8_t>(static_cast<float>(vertices[i].color.a) * opacity + 0.5f);
    box.batch = FindBatch(box, texture, material);
    auto number = static_cast<uint32_t>(items.size());
    if (box.batch == kNone) {
        box.batch = static_cast<uint32_t>(batches.size());
        batches.push_back({texture, material, clip, number, number, 0});
    } else {
        items[batches[box.batch].lastItem].next = number;
        batches[box.batch].lastItem = number;
    }
    // Has to equal what WriteIndices puts out for the item, six for a quad, because End finds each
    // batch's start by adding these counts.
    batches[box.batch].indexCount += item.indexCount ? item.indexCount : 6;
    items.push_back(item);
    boxes.push_back(box);
    Lay(number);
}

// --- what lies where, in the view from -1 to 1

Batcher::Box Batcher::BoxOf(size_t firstVertex, size_t vertexCount) const {
    // The right and top edges are pulled in: quads meeting at 0.5 give 0.4999 against 0.5, and
    // Overlaps says no.
    constexpr float kTouching = 1e-4f;   // neighbours that only touch do not cover each other
    Box box{1e9f, -1e9f, 1e9f, -1e9f, 0};
    const float* m = view.m;
    for (size_t i = firstVertex; i < firstVertex + vertexCount; ++i) {
        Vec3 p = vertices[i].position;
        float x = m[0] * p.x + m[4] * p.y + m[8] * p.z + m[12], y = m[1] * p.x + m[5] * p.y + m[9] * p.z + m[13];
        box.left = std::min(box.left, x), box.right = std::max(box.right, x - kTouching);
        box.bottom = std::min(box.bottom, y), box.top = std::max(box.top, y - kTouching);
    }
    return box;
}

bool Batcher::IsInSight(const Box& box) const {
    const PixelRect& area = clips[clip].area;
    auto across = [](int pixel, int size) { return 2 * static_cast<float>(pixel) / static_cast<float>(size) - 1; };
    return box.left < across(area.x + area.width, width) && box.right > across(area.x, width) &&
           box.bottom < across(area.y + area.height, height) && box.top > across(area.y, height);
}

Batcher::Span Batcher::TilesOf(const Box& box) {
    // The middle, 0, falls into tile 16 of 32. What reaches past the view is counted in the border
    // tiles.
    auto tile = [](float at) { return std::clamp(static_cast<int>((at + 1) * (kTiles / 2)), 0, kTiles - 1); };
    int x0 = tile(box.left), y0 = tile(box.bottom);
    // A box thinner than kTouching has its right edge left of its left one; max still gives it one
    // tile.
    return {x0, std::max(x0, tile(box.right)), y0, std::max(y0, tile(box.top))};
}

bool Batcher::IsCovered(const Box& box, uint32_t batch) const {
    Span span = TilesOf(box);
    for (int y = span.y0; y <= span.y1; ++y)
        for (int x = span.x0; x <= span.x1; ++x) {
            const Tile& tile = tiles[y * kTiles + x];
            if (tile.newestBatch <= batch) continue;
            for (uint32_t i = tile.upmost; i != kNone; i = lying[i].below) {
                const Box& other = boxes[lying[i].item];
                if (other.batch > batch && other.Overlaps(box)) return true;
            }
        }
    return false;
}

void Batcher::Lay(uint32_t item) {
    const Box& box = boxes[item];
    Span span = TilesOf(box);
    for (int y = span.y0; y <= span.y1; ++y)
        for (int x = span.x0; x <= span.x1; ++x) {
            Tile& tile = tiles[y * kTiles + x];
            // What fills a tile lies over all that was there, so nobody needs to ask for that any more.
            bool isFilled = x > span.x0 && x < span.x1 && y > span.y0 && y < span.y1;
            // The chain may end here: anything below that was in a newer batch would have
            // overlapped this box and kept it from joining an older one. So what this item hides
            // has the same batch number or a lower one.
            lying.push_back({item, isFilled ? kNone : tile.upmost});
            tile.upmost = static_cast<uint32_t>(lying.size() - 1);
            tile.newestBatch = std::max(tile.newestBatch, box.batch);
        }
}

// --- clips and masks

void Batcher::SetClip(PixelRect area, Stencil stencil) {
    // Each call makes a new entry, even for an equal area, because batches keep clip numbers until
    // End. The caller remembers the number to go back to.
    clip = static_cast<uint32_t>(clips.size());
    clips.push_back({area, stencil});
}

void Batcher::PushClip(Vec3 corner, Vec3 opposite) {
    Vec3 a = view.Project(corner), b = view.Project(opposite);
    auto pixel = [](float at, int size) { return std::lround((at + 1) / 2 * static_cast<float>(size)); };
    const Clip outer = clips[clip];
    auto cut = [&](float p, float q, int size, int from, int length) {
        // Cuts to the outer clip: pixels 250 to 400 within one from 100 to 300 leave 250 and a
        // length of 50. Fully outside, the length is 0.
        int low = std::max<int>(static_cast<int>(pixel(std::min(p, q), size)), from);
        int high = std::min<int>(static_cast<int>(pixel(std::max(p, q), size)), from + length);
        return std::pair{low, std::max(high - low, 0)};
    };
    auto [x, w] = cut(a.x, b.x, width, outer.area.x, outer.area.width);
    auto [y, h] = cut(a.y, b.y, height, outer.area.y, outer.area.height);
    clipStack.push_back(clip);
    SetClip({x, y, w, h}, outer.stencil);
}

void Batcher::PopClip() {
    clip = clipStack.back();
    clipStack.pop_back();
}

void Batcher::BeginMask() {
    // Without Close the shape could join a batch from before the mask, outside the range that
    // EndMasked repeats.
    Close();
    masks.push_back({clip, firstOpen, firstOpen});
    SetClip(clips[clip].area, {StencilUse::Raise, clips[clip].stencil.level});
}

void Batcher::BeginMasked() {
    Close();
    Mask& mask = masks.back();
    mask.endBatch = firstOpen;
    const Clip outer = clips[mask.outerClip];
    // Contents of a mask at level 0 are drawn at level 1; a mask begun among them starts from 1
    // and holds level 2.
    SetClip(outer.area, {StencilUse::Keep, static_cast<uint8_t>(outer.stencil.level + 1)});
}

// The same shape once more takes the level back.
void Batcher::EndMasked() {
    Close();
    Mask mask = masks.back();
    masks.pop_back();
    const Clip outer = clips[mask.outerClip];
    SetClip(outer.area, {StencilUse::Lower, static_cast<uint8_t>(outer.stencil.level + 1)});
    // The copies share the items of the originals, so WriteIndices writes the indices again but no
    // vertex is doubled. Closed batches get no more items, so the copied indexCount stays right.
    for (uint32_t i = mask.firstBatch; i < mask.endBatch; ++i) {
        Batch shape = batches[i];
        shape.clip = clip;
        batches.push_back(shape);
    }
    // The copies are not laid in the tiles, so only Close keeps later items from being put before
    // them.
    Close();
    clip = mask.outerClip;
}

// --- drawing

void Batcher::WriteIndices() {
    indices.clear();
    for (const Batch& batch : batches)
        for (uint32_t i = batch.firstItem; i != kNone; i = items[i].next) {
            const Item& item = items[i];
            uint32_t v = item.firstVertex;
            if (!item.indexCount) {
                const uint32_t quad[] = {v, v + 1, v + 2, v, v + 2, v + 3};
                indices.insert(indices.end(), quad, quad + 6);
                continue;
            }
            for (uint32_t k = 0; k < item.indexCount; ++k) indices.push_back(v + meshIndices[item.firstIndex + k]);
        }
}

// False while its picture is on the way.
bool Batcher::Submit(const Batch& batch, const Batch* before) {
    DeviceTexture* texture = textures.Find(batch.texture ? *batch.texture : *white);
    if (!texture) return false;
    const Clip& area = clips[batch.clip];
    bool cutsMask = area.stencil.use != StencilUse::Keep;
    device.SetStencil(area.stencil);
    device.SetScissor(area.area == clips[0].area ? nullptr : &area.area);
    device.SetTexture(0, *texture);
    // With the same material and clip, the shader applied for the last drawn batch still holds.
    if (before && before->material == batch.material && before->clip == batch.clip) return true;
    const Material* material = cutsMask ? nullptr : batch.material;
    shaders.Apply(shaders.Find(cutsMask ? "Mask" : material ? std::string_view(material->shader)
                                                            : "Sprite"),
                  material, view);
    return true;
}

void Batcher::End() {
    if (batches.empty()) return;
    WriteIndices();
    device.LoadVertices(vertices.data(), vertices.size());
    device.LoadIndices(indices.data(), indices.size());
    size_t first = 0;
    const Batch* before = nullptr;
    for (const Batch& batch : batches) {
        if (Submit(batch, before)) {
            device.Draw(first, batch.indexCount);
            // Only a drawn batch counts, since one whose texture is missing has applied no shader.
            // Its indices are in the buffer all the same, so `first` moves past them either way.
            before = &batch;
        }
        first += batch.indexCount;
    }
    device.SetStencil({});
    device.SetScissor(nullptr);
}
