#pragma once

#include "engine/scene/Component.h"

class Slot;

// Water under a cell.
class Water : public Component {
 public:
    Ref<Slot> slot;
    virtual void Initialize() {}   // when all the water is there
};
