#pragma once

#include "game/match3/board/Chip.h"

// A flower that stays in its cell and takes on one colour after another.
class ColoredItem : public Chip {
 public:
    bool ChangeColor() { return false; }   // true: it had another one
};
