#include "game/ui/effects/MeshEffects.h"

#include "engine/base/Describe.h"
#include "game/ui/effects/CutOutImage.h"

DESCRIBE(CustomShapeImage) { type.Base<UIImage>(); }
DESCRIBE(CutOutImage) {
    type.Base<CustomShapeImage>();
    type.Field<&CutOutImage::borderRect>();
}
DESCRIBE(UIAvatarMask) {
    type.Base<UIMeshEffect>();
    type.Fields<&UIAvatarMask::size, &UIAvatarMask::radius, &UIAvatarMask::points>();
}
DESCRIBE(RadialGradient) {
    type.Base<UIMeshEffect>();
    type.Fields<&RadialGradient::color0, &RadialGradient::color1, &RadialGradient::points>();
}
DESCRIBE(SimpleGradient) {
    type.Base<UIMeshEffect>();
    type.Field<&SimpleGradient::colors>();
}

// Triangles from the first vertex to all others around it.
static void JoinFan(Mesh& mesh) {
    const auto last = static_cast<uint32_t>(mesh.vertices.size()) - 1;
    for (uint32_t i = 1; i < last; ++i) mesh.triangles.insert(mesh.triangles.end(), {0, i + 1, i});
    mesh.triangles.insert(mesh.triangles.end(), {0, 1, last});
}

// The same part of the picture, whatever part of a texture that is.
static Vertex Between(const Vertex& lower, const Vertex& upper, Vec2 part, Vec3 position, Color32 color) {
    auto mix = [&](Vec2 from, Vec2 to) { return from + (to - from) * part; };
    return {position, mix(lower.uv, upper.uv), mix(lower.place, upper.place), color};
}

void UIAvatarMask::ChangeMesh(Mesh& mesh) {
    if (mesh.vertices.size() < 3) return;
    const Vertex lower = mesh.vertices[0], upper = mesh.vertices[2];
    const float half = size / 2;
    auto add = [&](float x, float y) { mesh.vertices.push_back(Between(lower, upper, {(half + x) / size, (half + y) / size}, {x, y}, lower.color)); };
    mesh.Clear();
    add(0, 0);
    constexpr Vec2 kCorners[] = {{1, 1}, {-1, 1}, {-1, -1}, {1, -1}};
    const int perCorner = points + 1, count = 4 * perCorner;
    for (int i = 0; i < count; ++i) {
        const float angle = static_cast<float>(i) * 2 * kPi / static_cast<float>(count);
        const Vec2 middle = kCorners[i / perCorner] * (1 - radius);
        const Vec2 at = (Vec2{std::cos(angle), std::sin(angle)} * radius + middle) * half;
        if (i % perCorner == 0) i / perCorner % 2 ? add(-at.x, at.y) : add(at.x, -at.y);   // the other end of a straight side
        add(at.x, at.y);
    }
    JoinFan(mesh);
}

void RadialGradient::ChangeMesh(Mesh& mesh) {
    if (mesh.vertices.size() < 3) return;
    const Vertex lower = mesh.vertices[0], upper = mesh.vertices[2];
    mesh.Clear();
    mesh.vertices.push_back(Between(lower, upper, {0.5f, 0.5f}, {}, color0));
    for (int i = 0; i < points; ++i) {
        const float angle = static_cast<float>(i) * 2 * kPi / static_cast<float>(points);
        const Vec2 way{std::cos(angle), std::sin(angle)};
        mesh.vertices.push_back(Between(lower, upper, way * 0.5f + Vec2{0.5f, 0.5f}, Vec2(upper.position) * way, color1));
    }
    JoinFan(mesh);
}

void SimpleGradient::ChangeMesh(Mesh& mesh) {
    if (colors.size() != mesh.vertices.size()) colors.assign(mesh.vertices.size(), Color32{0, 0, 0, 0});
    for (size_t i = 0; i < colors.size(); ++i) mesh.vertices[i].color = colors[i];
}
