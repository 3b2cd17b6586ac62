#pragma once

#include "game/match3/pieces/painted/PaintedChip.h"

class EasterEggResource;

// A painted egg.
class EasterEgg : public PaintedChip {
 public:
    Ref<EasterEggResource> _resource;

    void ReadCell(const CellData& cell) override;

 protected:
    const SpriteListResource* Looks() const override;
    const char* CollectEffectPrefix() const override;
};
