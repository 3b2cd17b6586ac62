/*
 * Turns the line's points into a mesh and its bounds in Prepare, and hands that mesh to the
 * Batcher in Draw, so Prepare has to come first.
 */
#include "engine/graphics/LineRenderer.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"

DESCRIBE(LineCaps) {
    type.Value("None", LineCaps::None);
    type.Value("Square", LineCaps::Square);
    type.Value("Round", LineCaps::Round);
}
DESCRIBE(LineJoin) {
    type.Value("Bevel", LineJoin::Bevel);
    type.Value("Miter", LineJoin::Miter);
    type.Value("Round", LineJoin::Round);
}
DESCRIBE(Polyline) {
    type.Fields<&Polyline::points, &Polyline::startWidth, &Polyline::endWidth, &Polyline::caps, &Polyline::join,
                &Polyline::gradient>();
}
DESCRIBE(LineRenderer) {
    type.Base<Renderer>();
    type.Fields<&LineRenderer::line, &LineRenderer::inWorldSpace>();
}

// Built anew even when the object has not moved, since the points may have.
void LineRenderer::Prepare(bool) {
    mesh.Clear();
    line.AddTo(mesh);
    Matrix place = Place();
    Around around;
    for (const Vertex& vertex : mesh.vertices) around.Add(place.TransformPoint(vertex.position));
    bounds = around.Area();
}

// Without a texture the Batcher takes the material's.
void LineRenderer::Draw(Batcher& batcher) { batcher.Draw(mesh, Place(), {}, nullptr, material); }
