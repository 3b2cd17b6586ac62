#pragma once

#include "engine/animation/Path.h"
#include "engine/graphics/Polyline.h"
#include "engine/ui/UIGraphic.h"

class Sprite;

// A band along points: the way of an event with its stages. They are places in its own space.
class UILine : public UIGraphic {
 public:
    std::vector<Vec2> points;
    float thickness = 10;
    LineCaps caps = LineCaps::Round;
    LineJoin join = LineJoin::Round;
    PathKind smoothing = PathKind::Straight;
    Gradient gradient;                     // from the first point to the last, times its colour
    Ref<Sprite> sprite;                    // drawn along it; none: plain

    // So many points spread evenly over the drawn length, from the first to the last.
    std::vector<Vec2> EvaluatePoints(int count);

 protected:
    bool HasChanged() override;
    void BuildMesh(Mesh& mesh) override;
    Texture* GetTexture() const override;
    void Draw(Batcher& batcher) override;

 private:
    void Shape();                          // brings the drawn line up to date
    struct Look {
        std::vector<Vec2> points;
        float thickness = 0;
        LineCaps caps = LineCaps::None;
        LineJoin join = LineJoin::Bevel;
        PathKind smoothing = PathKind::Straight;
        Gradient gradient;
        Sprite* sprite = nullptr;
    };
    bool IsAsShown() const;
    Look shown;
    Polyline line;
};
