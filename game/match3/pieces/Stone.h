#pragma once

#include "game/match3/pieces/Block.h"

// A stone on a cell. While it is thick, matches beside it do not harm it.
class Stone : public Block {
 public:
    bool ProcessMatchNear(int nearId) override;
    void TryCrush() override;
    bool OnPointerClick(IHandlerVisitor& visitor) override;
};
