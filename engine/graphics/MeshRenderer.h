#pragma once

#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Tintable.h"

// Draws triangles with a colour at each corner, such as the ground of a building site.
class MeshRenderer : public Renderer, public Tintable {
 public:
    Color color;                            // times those of the corners
    Mesh& ChangeMesh() { return changed = true, mesh; }
    void SetColors(Color32 all);            // of every corner

    Color Tint() const override { return color; }
    void SetTint(Color tint) override { color = tint; }

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& batcher) override;

 private:
    friend struct Description;
    Mesh mesh;                              // its texture is the material's
    bool changed = true;
};
