#pragma once

// A line of equal chips, or a cross of two, as seen from one of its cells.
struct Solution {
    int count = 0;       // chips
    int potencial = 0;   // what it is worth; the best one is taken first
    int id = 0;
    int x = 0, y = 0;
    bool v = false, h = false;                    // there is a line up and down, to the sides
    int posV = 0, negV = 0, posH = 0, negH = 0;   // chips above, below, right and left of the cell
};
