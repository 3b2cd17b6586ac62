/*
 * Gives kinds of pieces a type and a base and little else, so that code can already tell them
 * apart. What a kind does comes from Chip, ChipBehaviour, Block or Ability, apart from the few
 * members declared here.
 */
#pragma once

#include "game/match3/board/Ability.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/ChipBehaviour.h"
#include "game/match3/pieces/Block.h"

// Pieces that no level has yet. Touches know them already; whoever builds one gives it a header of its own.

class RiddleBox : public Chip {};
class ToyBox : public Chip {};
class Snowflake : public Chip {};
class ColorBall : public Chip {};
class Lawnmower : public Chip {};
class HeartBox : public Chip {
 public:
    // The same answer for each box, as no state about stone is kept.
    bool StoneBlocked() const { return false; }
};
class Panther : public Chip {
 public:
    void Meow() {}
};

class Cap : public ChipBehaviour {};
class Juice : public ChipBehaviour {};

class Stone : public Block {};
class ColorBottle : public Block {};
class BerriesBush : public Block {};
class MultiBlock : public Block {};
class Flowerbed : public Block {
 public:
    enum class TypeFlowerBed { DisActiveRopes, ActiveRopes };
    TypeFlowerBed type = TypeFlowerBed::DisActiveRopes;
};

class LockAbility : public Ability {};
class HoneyAbility : public Ability {};
class IceAbility : public Ability {};
class BlockAbility : public Ability {};
class PantherTargetAbility : public Ability {};
class Pumpkin : public Ability {};
