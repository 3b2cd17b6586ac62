#pragma once

#include "game/match3/goals/LevelMiniLogic.h"

// How much more, or less, of one colour comes from now on.
struct CorrectBerryWeightCommand {
    int _berryId;
    float _coef;

    void Do() const;
};

// Helps a player who has lost a level often: once, when the next try begins, one colour is made more frequent or rarer.
class Analyzer : public LevelMiniLogic {
 public:
    bool IsComplete() const override { return true; }
    void StartLevel();

    static bool UnnormalizeLevel();        // the player has lost it too often
    static int Expected(int difficulty);   // after so many losses; -1: never
};
