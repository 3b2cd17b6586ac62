#pragma once

#include "game/match3/pieces/Immovable.h"

// Chips enter a portal with a negative id and leave by the one with the same id above 0.
class Portal : public Immovable {
 public:
    bool isInput = false;
    Ref<Portal> Connected;

    void Initialize() override { isInput = id < 0; }
};
