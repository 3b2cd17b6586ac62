#include "game/park/business/GeneratedMesh.h"

#include "engine/base/Describe.h"

DESCRIBE(GeneratedMesh) {
    type.Base<Component>();
    type.Fields<&GeneratedMesh::height, &GeneratedMesh::width>();
}

void GeneratedMesh::GenerateMesh() {
    meshFilter = object->GetOrAdd<MeshRenderer>();
    Mesh& mesh = meshFilter->ChangeMesh();
    mesh.Clear();
    const Vec2 up{height / 2, height / 4}, down{width / 2, -width / 4};
    for (Vec2 corner : {Vec2{}, up, up + down, down}) mesh.vertices.push_back({.position = {corner.x, corner.y, 0}});
    mesh.JoinQuad(0);
}

void GeneratedMesh::SetColor(Color32 color) {
    if (meshFilter) meshFilter->SetColors(color);
}

// Each point is so much of one side and so much of the other.
bool GeneratedMesh::Contains(Vec2 world) const {
    const Vec3 point = object->ToLocal({world.x, world.y, object->Position().z});
    const float alongUp = (point.x + 2 * point.y) / height, alongDown = (point.x - 2 * point.y) / width;
    return alongUp >= 0 && alongUp <= 1 && alongDown >= 0 && alongDown <= 1;
}
