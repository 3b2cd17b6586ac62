#pragma once

#include "engine/ui/UIImage.h"

// An image that decides itself which touches it takes.
class CustomShapeImage : public UIImage {
 public:
    bool isRaycasting = false;   // it took the last touch
};

// Covers the screen but for a rectangle: touches there reach what lies below. A lesson shows so what to touch.
class CutOutImage : public CustomShapeImage {
 public:
    Rect borderRect;             // in its own space

    void SetTargetRect(Rect rect) { borderRect = rect; }
    bool AcceptsTouch(Vec2 point) override { return isRaycasting = !borderRect.Contains(point); }
};
