#pragma once

#include <optional>
#include <string>

#include "game/match3/board/Side.h"
#include "game/match3/board/Solution.h"

class Chip;
class SlotForChip;

// What one of the two cells says for a swap: a line, or a power-up that goes off. Both chips are in their new cells.
struct SwapClaim {
    std::optional<Solution> line;
    bool stands = false;

    static SwapClaim Of(const SlotForChip& holder, const Chip* partner);   // no partner: the other cell was empty
};

// What would come of a swap, and why.
struct SwapAnswer {
    enum Reason {
        Line, PowerUp, EverySwapStands,                                               // it stands
        NoLine,                                                                       // there and back again
        EdgeOrWall, NeighbourHeld, NeighbourCellHeld, NeighbourMoves,                 // the chip only tries
        NotPlaying, BoardBursts, InNoCell, ChipMoves, ChipHeld, CellHeld, NotTaught   // nothing happens
    };
    Reason reason;
    std::string holder;   // what holds the chip or the cell: its layer, its block

    bool Begins() const { return reason <= NoLine; }
    bool Tries() const { return reason > NoLine && reason < NotPlaying; }
    std::string ToString() const;

    // Changes nothing. SwapChipTo does what it answers.
    static SwapAnswer AskSwap(Chip& chip, Side side);
};
