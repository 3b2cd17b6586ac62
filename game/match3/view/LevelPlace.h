#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class SceneObject;
class Sprite;

// At the top of a place's template: what it brings to a level besides the scenery that hangs below it.
class LevelPlace : public Component {
 public:
    Ref<SceneObject> animal;   // a template; it watches the game
    float animalSize = 1;

    // How the honey wood of the board's frame is painted here.
    float frameHue = 0;        // turned by so many degrees
    float frameColor = 1;      // 0 is grey
    float frameLight = 1;
    Ref<Sprite> leftOrnament, rightOrnament;   // on the frame's upper corners
};

// A part of the scenery. It keeps its distance to a side of the view, so it is seen on slim phones, on tablets and on
// screens that lie on their side. The longer side of the view is 10 units long.
class SceneryPart : public Component {
 public:
    Vec2 side;                 // -1 to 1: from the left and lower sides to the right and upper ones
    float depth = 0;           // how far it sinks while the board is away: the nearer, the farther
    float skyHeight = 0;       // of a cloud: it floats where so much is free between the bars and the board, or not at all
};
