#pragma once

#include "game/match3/pieces/GoalChip.h"

class SpriteRenderer;

// A box of up to three layers, perhaps with a toy in it.
class ToyBox : public GoalChip {
 public:
    Ref<SpriteRenderer> _toyRenderer, _boxRenderer;

    bool Attack();   // true: it lost a layer, or broke

    void ReadCell(const CellData& cell) override;
    bool DoExplode(Interact::Explosion) override { return Attack(); }
    bool DoMatchNear(int) override { return Attack(); }
    bool DoClick(IHandlerVisitor& visitor) override;

 private:
    void ShowLevel();
    Routine HitRoutine();
    Routine BreakRoutine();

    bool _toyInside = false, _processing = false;
    int _powerLevel = 0;   // below 0 it is broken
    int _eventCountBorn = 0;
};
