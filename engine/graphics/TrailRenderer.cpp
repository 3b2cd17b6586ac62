/*
 * Draws a band through the places where an object was during the last seconds. Prepare adds a mark
 * after each step, forgets the old ones and lays the line from the object back to the oldest mark.
 * Draw hands over the mesh it left.
 */
#include "engine/graphics/TrailRenderer.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/scene/World.h"

DESCRIBE(TrailRenderer) {
    type.Base<Renderer>();
    type.Fields<&TrailRenderer::seconds, &TrailRenderer::step, &TrailRenderer::line>();
}

void TrailRenderer::WhenDisabled() {
    Renderer::WhenDisabled();
    Clear();
}

void TrailRenderer::Prepare(bool moved) {
    // A resting object goes on while two marks remain, so that the band shrinks as they grow old.
    if (!moved && marks.size() < 2) return;
    double now = GameTime();
    Vec3 here = object->Position();
    if (marks.empty() || Distance(marks.back().position, here) >= step) marks.push_back({here, now});
    std::erase_if(marks, [&](const Mark& mark) { return now - mark.time > seconds; });

    line.points.assign(1, here);
    for (size_t i = marks.size(); i-- > 0;) line.points.push_back(marks[i].position);
    mesh.Clear();
    line.AddTo(mesh);
    Around around;
    for (const Vertex& vertex : mesh.vertices) around.Add(vertex.position);
    bounds = around.Area();
}

void TrailRenderer::Draw(Batcher& batcher) { batcher.Draw(mesh, {}, {}, nullptr, material); }
