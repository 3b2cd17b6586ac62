#pragma once

#include "engine/graphics/Polyline.h"
#include "engine/graphics/Renderer.h"

// Draws a band along points that may move in every frame: lightning, a rope.
class LineRenderer : public Renderer {
 public:
    Polyline line;               // its texture is the material's
    bool inWorldSpace = false;   // the points do not move with the object
    void SetColors(Color start, Color end) { line.gradient = Gradient(start, end); }

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& batcher) override;

 private:
    Matrix Place() const { return inWorldSpace ? Matrix() : object->ToWorld(); }
    Mesh mesh;
};
