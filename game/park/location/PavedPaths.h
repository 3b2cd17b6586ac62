#pragma once

#include <vector>

#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"

class Sprite;

// The paths of a location, laid stone beside stone. Their cells lie like those of a board seen over one corner: from
// cell 0, 0 at the object's place the first number grows to the upper right, the second to the upper left.
class PavedPaths : public Renderer {
 public:
    struct Stretch {
        Vec2 from, to;              // two opposite cells; both are paved, and all between them
        bool mirrored = false;      // its stones; planks lie across the way
    };
    Ref<Sprite> stones, edge;       // the edge shows only round the whole
    std::vector<Stretch> stretches;

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& batcher) override;

 private:
    void Pave(Mesh& mesh, const Sprite& picture) const;
    Mesh edgeMesh, stonesMesh;
};
