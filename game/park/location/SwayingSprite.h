#pragma once

#include "engine/graphics/SpriteRenderer.h"

// A tree or a bush in the wind: its foot stands, its top moves a little. Gusts cross the park from left to right, and
// what lies on the water drifts with them.
class SwayingSprite : public SpriteRenderer {
 public:
    float sway = 0.01f;   // of its top to either side, in parts of its height
    Vec2 drift;           // of the whole, to and fro, in units
    Color leaves{1, 1, 1, 0};   // those that it loses; none when they cannot be seen

    void Shake();         // somebody has touched it

 protected:
    void Draw(Batcher& batcher) override;

 private:
    double shakenAt = -1000;
};
