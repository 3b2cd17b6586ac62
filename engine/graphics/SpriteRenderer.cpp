/*
 * Keeps the geometry of a sprite in step with its settings and hands it to the batcher. Prepare
 * compares a snapshot of the settings with the last one and rebuilds only when they differ or the
 * object moved. It fills the world corners, takes the bounds from them and, for a sliced or tiled
 * sprite, also builds a mesh. Draw chooses between the two by whether a mesh exists, so it relies
 * on Prepare having run with the present settings.
 */
#include "engine/graphics/SpriteRenderer.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"

DESCRIBE(SpriteDrawing) {
    type.Value("Simple", SpriteDrawing::Simple);
    type.Value("Sliced", SpriteDrawing::Sliced);
    type.Value("Tiled", SpriteDrawing::Tiled);
}
DESCRIBE(SpriteRenderer) {
    type.Base<Renderer>();
    type.Fields<&SpriteRenderer::sprite, &SpriteRenderer::color, &SpriteRenderer::flipX, &SpriteRenderer::flipY,
                &SpriteRenderer::drawing, &SpriteRenderer::size>();
}

Rect SpriteRenderer::LocalRect() const {
    if (drawing == SpriteDrawing::Simple) return sprite->LocalRect();
    // Places the pivot at the local origin: pivot (0.5, 0) with size (4, 2) gives a rectangle from
    // x -2 to 2 and y 0 to 2.
    return {-sprite->pivot.x * size.x, -sprite->pivot.y * size.y, size.x, size.y};
}

void SpriteRenderer::Prepare(bool moved) {
    Look look{sprite, color, flipX, flipY, drawing, size.x, size.y};
    if (!moved && look == shown) return;
    shown = look;
    if (!shown.sprite) return;

    const Matrix& world = object->ToWorld();
    Vec2 flip{flipX ? -1.f : 1.f, flipY ? -1.f : 1.f};   // about the pivot
    Rect r = LocalRect(), uv = sprite->OuterUV();
    Color32 paint = color;
    Around around;
    auto set = [&](Vertex& corner, float x, float y) {
        Vec2 local = Vec2{r.x + x * r.width, r.y + y * r.height} * flip;
        corner = {world.TransformPoint(local), {uv.x + x * uv.width, uv.y + y * uv.height}, {x, y}, paint};
        around.Add(corner.position);
    };
    set(corners[0], 0, 0);
    set(corners[1], 0, 1);
    set(corners[2], 1, 1);
    set(corners[3], 1, 0);
    bounds = around.Area();

    // Draw prefers a mesh whenever there is one, so one left from a sliced or tiled look has to
    // go.
    if (drawing == SpriteDrawing::Simple) return mesh.reset();
    if (!mesh) mesh = std::make_unique<Mesh>();
    mesh->Clear();
    PictureMesh picture(*mesh, r, sprite, paint);
    if (drawing == SpriteDrawing::Sliced) picture.Sliced(1 / sprite->pixelsPerUnit);
    else picture.Tiled(1 / sprite->pixelsPerUnit);
    // These positions stay local, unlike the corners, because Draw passes the world matrix along
    // with the mesh.
    for (Vertex& vertex : mesh->vertices) vertex.position = Vec3(Vec2(vertex.position) * flip);
}

void SpriteRenderer::Draw(Batcher& batcher) {
    Texture* texture = sprite ? sprite->texture.Get() : nullptr;
    if (!texture || color.a <= 0) return;
    if (mesh) batcher.Draw(*mesh, object->ToWorld(), {}, texture, material);
    else batcher.DrawQuad(corners, texture, material);
}
