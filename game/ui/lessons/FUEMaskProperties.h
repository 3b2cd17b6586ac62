#pragma once

#include <memory>

#include "engine/graphics/Sprite.h"

// How a lesson darkens the screen, and the hole that it leaves. What is not said stays as the window's template has it.
struct FUEMaskProperties {
    bool isOn = true;
    Ref<Sprite> sprite;              // the edge of the hole; none: the template's
    Vec2 position;                   // of its pivot, in the world
    Vec2 size;                       // in units of a board whose cells lie 135 apart from corner to corner
    Vec4 slice;                      // borders of the sprite that keep their size; all 0: as the sprite has them
    Vec2 pivot{0.5f, 0.5f};
    Vec2 scale{1, 1};
    Vec2 additionalScale;            // for the start and the end of its way in; 0, 0: none
    bool flipXY = false;             // turned by 90 degrees
    bool mirrorX = false, mirrorY = false;
    float opacity = 1;

    FUEMaskProperties Copy() const;  // with a sprite of its own when it is sliced otherwise

 private:
    std::shared_ptr<Sprite> ownSprite;
};
