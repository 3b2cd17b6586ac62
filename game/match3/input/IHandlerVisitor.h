/*
 * Splits what a touch means in two: the piece knows its kind, the mode knows what to do with it.
 * ControlAssistant hands the current visitor to the touched piece, and the piece calls back with a
 * pointer of its own type, which picks the overload. All bodies are empty, so a mode ignores what
 * it doesn't override, and one that overrides nothing, like the one for locks, ignores every
 * touch.
 */
#pragma once

#include "game/match3/board/Side.h"

// Names are enough for pointers. Code that passes such a pointer on as its base class has to
// include the piece's own header.
class BerriesBush;
class Block;
class BlockAbility;
class Bomb;
class Cap;
class Chip;
class ColorBall;
class ColorBottle;
class ColoredItem;
class Flowerbed;
class HeartBox;
class HoneyAbility;
class IceAbility;
class Juice;
class Lawnmower;
class LockAbility;
class MultiBlock;
class Panther;
class PantherTargetAbility;
class Pumpkin;
class Rainbow;
class RiddleBox;
class Slot;
class Snowflake;
class Stone;
class SwapRocket;
class ToyBox;

// What a tap or a drag does in the current mode of input. The touched piece calls the operation of its own kind; a mode
// overrides those that it cares for.
class IHandlerVisitor {
 public:
    virtual ~IHandlerVisitor() = default;

    // SwitchTo calls OnDeactivate on the old mode first, then OnActivate on the new one once it is
    // current.
    virtual void OnActivate() {}
    virtual void OnDeactivate() {}

    virtual void OnPress(const Slot&) {}   // the finger is there, and nobody knows yet what it wants

    // A subclass that overrides one of these hides all the others by name, so it needs a using
    // declaration to keep them callable on its own type.
    virtual void OnClick(Slot*) {}
    virtual void OnClick(Chip*) {}
    virtual void OnClick(RiddleBox*) {}
    virtual void OnClick(ColoredItem*) {}
    virtual void OnClick(Cap*) {}
    virtual void OnClick(Bomb*) {}
    virtual void OnClick(Rainbow*) {}
    virtual void OnClick(LockAbility*) {}
    virtual void OnClick(HoneyAbility*) {}
    virtual void OnClick(Stone*) {}
    virtual void OnClick(ColorBottle*) {}
    virtual void OnClick(Flowerbed*) {}
    virtual void OnClick(Lawnmower*) {}
    virtual void OnClick(BerriesBush*) {}
    virtual void OnClick(MultiBlock*) {}
    virtual void OnClick(Block*) {}
    virtual void OnClick(Juice*) {}
    virtual void OnClick(SwapRocket*) {}
    virtual void OnClick(Pumpkin*) {}
    virtual void OnClick(IceAbility*) {}
    virtual void OnClick(ToyBox*) {}
    virtual void OnClick(Snowflake*) {}
    virtual void OnClick(ColorBall*) {}
    virtual void OnClick(HeartBox*) {}
    virtual void OnClick(BlockAbility*) {}
    virtual void OnClick(Panther*) {}
    virtual void OnClick(PantherTargetAbility*) {}

    // The side is where the drag went, seen from the piece.
    virtual void OnSwap(Slot*, Side) {}
    virtual void OnSwap(Chip*, Side) {}
    virtual void OnSwap(RiddleBox*, Side) {}
    virtual void OnSwap(ColoredItem*, Side) {}
    virtual void OnSwap(Cap*, Side) {}
    virtual void OnSwap(Bomb*, Side) {}
    virtual void OnSwap(Juice*, Side) {}
    virtual void OnSwap(SwapRocket*, Side) {}
    virtual void OnSwap(LockAbility*, Side) {}
    virtual void OnSwap(HoneyAbility*, Side) {}
    virtual void OnSwap(Block*, Side) {}
    virtual void OnSwap(Stone*, Side) {}
    virtual void OnSwap(ColorBottle*, Side) {}
    virtual void OnSwap(Flowerbed*, Side) {}
    virtual void OnSwap(Lawnmower*, Side) {}
    virtual void OnSwap(BerriesBush*, Side) {}
    virtual void OnSwap(MultiBlock*, Side) {}
    virtual void OnSwap(BlockAbility*, Side) {}
};
