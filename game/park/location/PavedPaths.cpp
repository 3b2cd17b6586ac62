#include "game/park/location/PavedPaths.h"

#include <set>

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/graphics/Sprite.h"

DESCRIBE(PavedPaths::Stretch) {
    type.Fields<&PavedPaths::Stretch::from, &PavedPaths::Stretch::to, &PavedPaths::Stretch::mirrored>();
}
DESCRIBE(PavedPaths) {
    type.Base<Renderer>();
    type.Fields<&PavedPaths::stones, &PavedPaths::edge, &PavedPaths::stretches>();
}

// Where paths cross, a cell is paved once.
void PavedPaths::Pave(Mesh& mesh, const Sprite& picture) const {
    mesh.Clear();
    std::set<std::pair<float, float>> paved;
    const Vec2 step = stones->Size() / 2;
    const Rect area = picture.LocalRect();
    for (const Stretch& stretch : stretches) {
        const float left = stretch.mirrored ? area.x + area.width : area.x, width = stretch.mirrored ? -area.width : area.width;
        for (float x = stretch.from.x; x <= stretch.to.x; ++x)
            for (float y = stretch.from.y; y <= stretch.to.y; ++y)
                if (paved.emplace(x, y).second)
                    PictureMesh(mesh, {left + (x - y) * step.x, area.y + (x + y) * step.y, width, area.height}, &picture, {}).Simple();
    }
}

void PavedPaths::Prepare(bool moved) {
    if (!moved || !stones || !edge) return;
    Pave(stonesMesh, *stones);
    Pave(edgeMesh, *edge);
    Around around;
    for (const Vertex& vertex : edgeMesh.vertices) around.Add(object->ToWorld(vertex.position));
    bounds = around.Area();
}

void PavedPaths::Draw(Batcher& batcher) {
    if (!stones || !edge) return;
    batcher.Draw(edgeMesh, object->ToWorld(), {}, edge->texture, material);
    batcher.Draw(stonesMesh, object->ToWorld(), {}, stones->texture, material);
}
