#pragma once

#include "game/match3/board/ChipBehaviour.h"

class Slot;
struct CellData;

// A piece that belongs to a cell and does not fall with the chips.
class Immovable : public ChipBehaviour {
 public:
    int id = 0;       // for kinds that need a number
    Ref<Slot> slot;   // set by whoever makes it

    // What the level's cell says of it, when the board is built; and once all of its kind stand in their places.
    virtual void ReadCell(const CellData& /*cell*/) {}
    virtual void Initialize() {}

    Chip* GetChip() const override;   // the one in its cell
};
