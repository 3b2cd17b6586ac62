#pragma once

#include "game/match3/pieces/Immovable.h"

enum class Side;

// Lies on a cell and takes the hits meant for it, one level at a time.
class Block : public Immovable {
 public:
    int level = 1;
    int color = -1;   // only matches of this fruit reach it from the side; -1: all

    void Initialize() override;   // no chip falls into its cell any more

    // What a cell offers its block before anything else. True: the block took it.
    virtual bool ProcessMatchIn() { return true; }
    virtual bool ProcessExplodeIn() { return TryCrush(), true; }
    virtual bool ProcessMatchNear(int nearId);
    virtual void TryCrush() {}   // loses a level, once for each event of the board

    // Each kind hands itself to the mode of input.
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    virtual void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide);
};
