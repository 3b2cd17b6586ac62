#pragma once

#include "engine/graphics/SpriteRenderer.h"

// A tree or a bush in the wind: its foot stands, its top moves a little. Gusts cross the park from left to right.
class SwayingSprite : public SpriteRenderer {
 public:
    float sway = 0.01f;   // of its top to either side, in parts of its height

 protected:
    void Draw(Batcher& batcher) override;
};
