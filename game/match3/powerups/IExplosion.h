#pragma once

#include "engine/base/Routine.h"

class Bomb;
class Slot;

// What a bomb does when it goes off. The bomb stays in its cell until the routine has ended.
class IExplosion {
 public:
    virtual ~IExplosion() = default;
    virtual Routine Do(Bomb* context) = 0;
};

// The same for pieces that set off a blast in a cell of their choice. Sound, energy and busy counters are theirs.
class IExplosionInstruction {
 public:
    virtual ~IExplosionInstruction() = default;
    virtual Routine Do(Slot* center) = 0;
};
