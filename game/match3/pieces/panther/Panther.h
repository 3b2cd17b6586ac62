#pragma once

#include "game/match3/board/Chip.h"

// Walks along its path as soon as the way is free.
class Panther : public Chip {
 public:
    void Meow() {}
};
