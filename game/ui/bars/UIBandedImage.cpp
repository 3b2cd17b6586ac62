#include "game/ui/bars/UIBandedImage.h"

#include <map>

#include "engine/base/Describe.h"

DESCRIBE(UIBandedImage) { type.Base<UIImage>(); }

// Where the texture is at each line of the picture's ordinary mesh.
using Lines = std::map<float, float>;

static void CutAt(Lines& lines, float at) {
    auto above = lines.upper_bound(at);
    if (above == lines.end() || above == lines.begin() || lines.contains(at)) return;
    auto below = std::prev(above);
    const float part = (at - below->first) / (above->first - below->first);
    lines.emplace(at, below->second + (above->second - below->second) * part);
}

void UIBandedImage::BuildMesh(Mesh& mesh) {
    UIImage::BuildMesh(mesh);
    Lines across, up;
    for (const Vertex& vertex : mesh.vertices) across.emplace(vertex.position.x, vertex.uv.x), up.emplace(vertex.position.y, vertex.uv.y);
    mesh.Clear();
    if (across.empty()) return;
    const Rect area = GetRect().LocalRect();
    for (float cut : Cuts()) CutAt(up, area.y + area.height * cut);

    for (auto low = up.begin(), high = std::next(low); high != up.end(); low = high++) {
        const Band band = BandUpTo((high->first - area.y) / area.height);
        for (auto left = across.begin(), right = std::next(left); right != across.end(); left = right++) {
            auto corner = [&](auto x, auto y, Color tint) {
                const Vec2 place{x->first, y->first};
                mesh.vertices.push_back({place,
                                         Vec2{x->second, y->second} - band.uvOffset,
                                         {(place.x - area.x) / area.width, (place.y - area.y) / area.height},
                                         tint * color});
            };
            const auto first = static_cast<uint32_t>(mesh.vertices.size());
            corner(left, low, band.bottom), corner(left, high, band.top), corner(right, high, band.top), corner(right, low, band.bottom);
            mesh.JoinQuad(first);
        }
    }
}
