#pragma once

#include "game/match3/board/ChipBehaviour.h"

class Slot;
struct CellData;

// A piece that belongs to a cell and does not fall with the chips.
class Immovable : public ChipBehaviour {
 public:
    int id = 0;       // for kinds that need a number
    Ref<Slot> slot;   // set by whoever makes it

    virtual void Initialize() {}   // once all of its kind stand in their places

    Chip* GetChip() const override;   // the one in its cell
};
