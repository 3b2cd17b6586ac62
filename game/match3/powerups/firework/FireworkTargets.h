#pragma once

#include <vector>

class Slot;

// Where the rockets of a firework fly: one for each open goal that they can help, then more of the same, then anywhere.
struct FireworkTargets {
    static std::vector<Slot*> Choose(int rocketCount);
};
