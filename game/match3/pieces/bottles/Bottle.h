#pragma once

#include "game/match3/pieces/Block.h"

// A bottle of raspberry juice. Every blow costs it a berry's worth, which counts for the goal; empty, it makes room.
class Bottle : public Block {
 public:
    std::string collectEffect;   // the berry that flies to the goal

    void Initialize() override;
    void TryCrush() override;
};
