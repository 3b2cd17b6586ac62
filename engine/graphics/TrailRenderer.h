#pragma once

#include "engine/graphics/Polyline.h"
#include "engine/graphics/Renderer.h"

// A band that a moving object leaves behind and that fades from its end.
class TrailRenderer : public Renderer {
 public:
    float seconds = 0.5f;        // how long each piece stays
    float step = 0.05f;          // the way between two of its points
    Polyline line;               // widths and colours, from the object to the end
    void Clear() { marks.clear(); }

    void WhenDisabled() override;

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& batcher) override;

 private:
    struct Mark {
        Vec3 position;
        double time;
    };
    std::vector<Mark> marks;     // the oldest first
    Mesh mesh;
};
