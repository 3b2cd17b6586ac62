#pragma once

#include "game/match3/pieces/Block.h"

// Throws its fruit onto the board whenever its ropes are cut.
class Flowerbed : public Block {
 public:
    enum class TypeFlowerBed { DisActiveRopes, ActiveRopes };
    TypeFlowerBed type = TypeFlowerBed::DisActiveRopes;
};
