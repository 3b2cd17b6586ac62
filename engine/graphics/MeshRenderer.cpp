/*
 * Draws a mesh kept in the object's own space and holds its bounds in world space. Prepare
 * measures the bounds anew only when the object has moved or ChangeMesh has been called.
 */
#include "engine/graphics/MeshRenderer.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"

DESCRIBE(Vertex) {
    type.Fields<&Vertex::position, &Vertex::uv, &Vertex::place, &Vertex::color>();
}
DESCRIBE(Mesh) {
    type.Fields<&Mesh::vertices, &Mesh::triangles>();
}
DESCRIBE(MeshRenderer) {
    type.Base<Renderer>();
    type.Fields<&MeshRenderer::color, &MeshRenderer::mesh>();
}

// Leaves `changed` alone, since colours do not alter the bounds.
void MeshRenderer::SetColors(Color32 all) {
    for (Vertex& vertex : mesh.vertices) vertex.color = all;
}

void MeshRenderer::Prepare(bool moved) {
    if (!moved && !changed) return;
    changed = false;
    Around around;
    for (const Vertex& vertex : mesh.vertices) around.Add(object->ToWorld(vertex.position));
    bounds = around.Area();
}

void MeshRenderer::Draw(Batcher& batcher) { batcher.Draw(mesh, object->ToWorld(), color, nullptr, material); }
