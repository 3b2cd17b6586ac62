#pragma once

#include "game/story/people/MovementController.h"

// Birds need no paths: they circle down to each point of theirs.
class BirdMovementController : public MovementController {
 public:
    float deltaAngle = 0.2f;                  // radians between two points of the spiral
    float stretchX = 10, stretchZ = 10;       // how wide and how high on the map it is

 protected:
    void MakePathSmooth() override;
    void MoveMethod() override;

 private:
    void SkipPointsFarAway();
};
