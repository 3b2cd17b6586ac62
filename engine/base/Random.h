#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

// The same seed gives the same numbers.
class Random {
 public:
    explicit Random(uint64_t seed = 1) { Seed(seed); }
    void Seed(uint64_t seed);               // and all branches
    // A generator of the same seed, with numbers of its own: they stay the same however often others draw here.
    Random& Branch(const std::string& name);

    float Value();                          // 0 to 1, both ends possible
    float Between(float low, float high) { return low + (high - low) * Value(); }
    int Below(int n);                       // 0 to n - 1; 0 for n = 0
    int Between(int low, int high);         // the upper end excluded
    uint64_t Next();

 private:
    uint64_t seed = 0, state[4] = {};
    std::map<std::string, std::unique_ptr<Random>> branches;
};
