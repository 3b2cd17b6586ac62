#pragma once

#include <string>

#include "game/match3/board/LevelData.h"
#include "game/match3/levels/LevelsBalance.h"

// A level that nobody drew: all pieces of the game may meet on it, in ways that no author thought of. It keeps the rules
// of the level check, so whatever goes wrong on it is the game's fault. The same number is always the same level.
struct RandomLevel {
    FieldData field;
    LevelBalance row;
    std::string pieces;   // what was put there, for whoever looks for a fault

    static RandomLevel Make(int number);
};
