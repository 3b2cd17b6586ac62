#pragma once

#include "game/match3/pieces/Block.h"

// A rope across a cell. The chip in it is seen and counts in lines, but stays where it is until the rope is cut: by a line
// with it, a match beside it or a blast. It is not in the levels, whose ropes lie on the chips (LockAbility).
class Lock : public Block {
 public:
    void ReadCell(const CellData& cell) override;
    void Initialize() override;
    bool ProcessMatchIn() override { return TryCrush(), true; }
    bool ProcessMatchNear(int nearId) override;
    void TryCrush() override;

 protected:
    void CoverChip(Chip& chip) override;

 private:
    void SetPower(int power);
    int _lockType = -1;   // the goal that it counts for
};
