#pragma once

#include "engine/graphics/MeshRenderer.h"

// A diamond on the ground, in one colour. Its left corner is at its object.
class GeneratedMesh : public Component {
 public:
    Ref<MeshRenderer> meshFilter;   // on its object
    float height = 1, width = 1;    // of its two sides, the one that goes up first

    void SetColor(Color32 color);
    bool Contains(Vec2 world) const;

    void WhenCreated() override { GenerateMesh(); }

 private:
    void GenerateMesh();
};
