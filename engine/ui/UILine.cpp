/*
 * Draws a line through points, with line doing the geometry. HasChanged compares the fields with
 * shown and, if they differ, lets Shape copy them into line and smooth the path; BuildMesh then
 * adds the prepared line to the mesh and tints it.
 */
#include "engine/ui/UILine.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/World.h"

DESCRIBE(UILine) {
    type.Base<UIGraphic>();
    type.Fields<&UILine::points, &UILine::thickness, &UILine::caps, &UILine::join, &UILine::smoothing,
                &UILine::gradient, &UILine::sprite>();
}

bool UILine::IsAsShown() const {
    const Gradient& colors = shown.gradient;
    return points == shown.points && thickness == shown.thickness && caps == shown.caps && join == shown.join &&
           smoothing == shown.smoothing && sprite == shown.sprite && gradient.colorKeys == colors.colorKeys &&
           gradient.alphaKeys == colors.alphaKeys && gradient.mode == colors.mode;
}

void UILine::Shape() {
    shown = {points, thickness, caps, join, smoothing, gradient, sprite};
    line.startWidth = line.endWidth = thickness;
    line.caps = caps;
    line.join = join;
    line.gradient = gradient;
    line.points.assign(points.begin(), points.end());
    // Fewer than three points leave nothing to round.
    if (smoothing == PathKind::Straight || points.size() < 3) return;

    constexpr int kPiecesEach = 20;
    // Hands the corner points to the path and leaves the list empty for the smoothed ones.
    Path path(std::exchange(line.points, {}), smoothing, kPiecesEach);
    // Four points make 3 * 20 = 60 pieces, and so 61 points with both ends.
    int pieces = static_cast<int>(points.size() - 1) * kPiecesEach;
    for (int i = 0; i <= pieces; ++i) line.points.push_back(path.At(static_cast<float>(i) / static_cast<float>(pieces)));
}

bool UILine::HasChanged() {
    if (IsAsShown()) return false;
    Shape();
    return true;
}

std::vector<Vec2> UILine::EvaluatePoints(int count) {
    // HasChanged already takes the new look as shown, so the next time it is asked it would report
    // nothing; the rebuild has to be marked here.
    if (HasChanged()) MarkForRebuild();
    std::vector<Vec3> spread = line.Spread(count);
    return {spread.begin(), spread.end()};
}

Texture* UILine::GetTexture() const { return sprite ? sprite->texture : nullptr; }

void UILine::BuildMesh(Mesh& mesh) {
    if (points.size() < 2) return;
    line.AddTo(mesh, sprite ? sprite->OuterUV() : Rect{0, 0, 1, 1});
    // The vertices already carry the gradient, so the graphic's color is multiplied in.
    for (Vertex& vertex : mesh.vertices) vertex.color = Color::From(vertex.color) * color;
}

namespace {
struct LineMaterial : Material {   // one for all, so that lines are drawn together
    LineMaterial() { shader = "Line"; }
};
}   // namespace

void UILine::Draw(Batcher& batcher) {
    DrawMesh(batcher, mesh, GetTexture(), material ? material.Get() : &World::Current().Part<LineMaterial>());
}
