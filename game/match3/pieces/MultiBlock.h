#pragma once

#include <vector>

#include "game/match3/pieces/Block.h"

// One block over a whole rectangle of cells, from its own to the right and down. The chips below it stay as they are; only
// blasts reach it, and any cell's blast is a blow to the whole.
class MultiBlock : public Block {
 public:
    int width = 1, height = 1;
    Ref<SceneObject> picture;   // drawn for two cells by two, as large as the block

    void ReadCell(const CellData& cell) override;
    void Initialize() override;
    bool ProcessMatchIn() override { return false; }
    bool ProcessMatchNear(int) override { return false; }
    void TryCrush() override;
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) override;

 private:
    struct ChipDefData {   // what it covers, and how that was before
        Ref<Slot> slot;
        Ref<Chip> chip;
        ChipDef chipDef;
        bool gravity = true;
    };
    void Cover();
    void Uncover();
    void SetLevel(int value);

    std::vector<ChipDefData> _defData;
};
