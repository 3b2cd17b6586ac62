#pragma once

#include <optional>
#include <vector>

#include "engine/base/Object.h"

class Slot;

// A line of equal chips, or a cross of two, as seen from one of its cells.
struct Solution {
    int count = 0;       // chips
    int potencial = 0;   // what it is worth; the best one is taken first
    int id = 0;
    int x = 0, y = 0;
    bool v = false, h = false;                    // there is a line up and down, to the sides
    int posV = 0, negV = 0, posH = 0, negH = 0;   // chips above, below, right and left of the cell
};

// What a bomb would hit, for a player who compares it with lines.
struct BombSolution : Solution {
    std::vector<Ref<Slot>> slots;
};

// Two neighbours that could change places: the first is the left or the lower one.
struct Move {
    int fromX = 0, fromY = 0, toX = 0, toY = 0;
    std::optional<Solution> solution;   // the better one of the lines that it makes
    int potencial = 0;                  // of both together
    bool powerup = false;
};
