#pragma once

#include <vector>

#include "engine/base/Routine.h"
#include "engine/graphics/Sprite.h"
#include "game/match3/board/ChipBehaviour.h"

class SpriteRenderer;

// A bottle cap with moves under it, for whoever matches beside it.
class Cap : public ChipBehaviour {
 public:
    int MovesCount = 0;
    Ref<SpriteRenderer> Sr;
    std::vector<Ref<Sprite>> sprites;   // by moves, from 1 on

    Chip* GetChip() const override { return chip; }
    void ReadCell(const CellData& cell) override;
    Routine DestroyChipFunction(bool notify);
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    void WhenCreated() override;

 private:
    Ref<Chip> chip;
};
