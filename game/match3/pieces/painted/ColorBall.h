#pragma once

#include "game/match3/pieces/painted/PaintedChip.h"

// A beach ball.
class ColorBall : public PaintedChip {
 public:
    void ReadCell(const CellData& cell) override;
    bool DoClick(IHandlerVisitor& visitor) override;

 protected:
    const SpriteListResource* Looks() const override;
    const char* CollectEffectPrefix() const override;
};
