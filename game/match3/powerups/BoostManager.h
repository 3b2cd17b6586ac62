#pragma once

#include "game/core/MonoSingleton.h"

class Chip;

// Two power-ups of a kind, swapped into each other, become something greater: two bombs one with a blast across the
// board, two rainbows a sweep of the whole board.
class BoostManager : public MonoSingleton<BoostManager> {
 public:
    static bool CanMix(const Chip& a, const Chip& b);   // else they are swapped like others
    static bool MixPowerups(Chip* a, Chip* b);          // a was dragged onto b

 private:
    static void MixBombs(class Bomb& a, Bomb& b);
    Routine RainbowMixExposionRoutine(Ref<Chip> a, Ref<Chip> b);
};
