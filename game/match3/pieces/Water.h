#pragma once

#include "engine/scene/Component.h"

class BorderedTile;
class Slot;

// Water under a cell, with a shore where it ends.
class Water : public Component {
 public:
    Ref<Slot> slot;
    void Initialize();   // when all the water is there
};
