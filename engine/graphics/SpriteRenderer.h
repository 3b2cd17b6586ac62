#pragma once

#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Tintable.h"

enum class SpriteDrawing : uint8_t { Simple, Sliced, Tiled };

class SpriteRenderer : public Renderer, public Tintable {
 public:
    Ref<Sprite> sprite;   // none: nothing is seen
    Color color;
    bool flipX = false, flipY = false;
    SpriteDrawing drawing = SpriteDrawing::Simple;
    Vec2 size{1, 1};      // of one that is sliced or tiled, in world units

    Color Tint() const override { return color; }
    void SetTint(Color tint) override { color = tint; }

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& batcher) override;

    Vertex corners[4];    // in the world: lower left, upper left, upper right, lower right; of a simple one

 private:
    struct Look {
        Sprite* sprite = nullptr;
        Color color;
        bool flipX = false, flipY = false;
        SpriteDrawing drawing = SpriteDrawing::Simple;
        float width = 0, height = 0;
        bool operator==(const Look&) const = default;
    };
    Rect LocalRect() const;

    Look shown;           // what `corners` or `mesh` was made for
    std::unique_ptr<Mesh> mesh;
};
