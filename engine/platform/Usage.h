#pragma once

#include <cstddef>

// What the program takes of the machine.
struct Usage {
    static double ThreadSeconds();    // processor time of the thread that asks
    static double ProcessSeconds();   // and of all threads
    static size_t Memory();           // in bytes, as far as it really lies there; 0 where the system does not tell
    static size_t MostMemory();       // at any moment until now
};
