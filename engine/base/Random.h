#pragma once

#include <cstdint>

// The world's one generator; the same seed gives the same game.
class Random {
 public:
    explicit Random(uint64_t seed = 1) { Seed(seed); }
    void Seed(uint64_t seed);

    float Value();                          // 0 to 1, both ends possible
    float Between(float low, float high) { return low + (high - low) * Value(); }
    int Below(int n);                       // 0 to n - 1; 0 for n = 0
    int Between(int low, int high);         // the upper end excluded
    uint64_t Next();

 private:
    uint64_t state[4] = {};
};
