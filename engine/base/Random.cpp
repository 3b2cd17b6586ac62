/*
 * Draws repeatable numbers with xoshiro256**, its state filled from the seed by SplitMix64. Floats
 * and ranges are cut from the high bits of Next, and a branch derives its seed from this seed and
 * its name.
 */
#include "engine/base/Random.h"

#include <cmath>
#include <cstdlib>

static uint64_t SeedOfBranch(uint64_t seed, const std::string& name) {
    // Seed 1 and "ab" give 1 * 31 + 97 = 128, then 128 * 31 + 98 = 4066.
    for (char letter : name) seed = seed * 31 + static_cast<unsigned char>(letter);
    return seed;
}

void Random::Seed(uint64_t newSeed) {
    seed = newSeed;
    // Reseeds in place, so references handed out by Branch stay valid.
    for (auto& [name, branch] : branches) branch->Seed(SeedOfBranch(seed, name));
    for (uint64_t& word : state) {   // spreads neighbouring seeds far apart
        newSeed += 0x9E3779B97F4A7C15ull;
        uint64_t z = newSeed;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9ull;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EBull;
        word = z ^ (z >> 31);
    }
}

Random& Random::Branch(const std::string& name) {
    std::unique_ptr<Random>& branch = branches[name];
    if (!branch) branch = std::make_unique<Random>(SeedOfBranch(seed, name));
    return *branch;
}

uint64_t Random::Next() {
    auto rotate = [](uint64_t x, int k) { return (x << k) | (x >> (64 - k)); };
    uint64_t result = rotate(state[1] * 5, 7) * 9, t = state[1] << 17;
    state[2] ^= state[0];
    state[3] ^= state[1];
    state[1] ^= state[2];
    state[0] ^= state[3];
    state[2] ^= t;
    state[3] = rotate(state[3], 45);
    return result;
}

float Random::Value() { return static_cast<float>(Next() >> 40) / static_cast<float>((1 << 24) - 1); }

int Random::Below(int n) { return Between(0, n); }

int Random::Between(int low, int high) {
    int64_t range = int64_t{high} - low;
    // Draws nothing, so the sequence does not advance.
    if (range == 0) return low;
    // Scales 32 random bits to the range: a draw of 0x80000000 with range 6 gives 3. Between(5, 2)
    // counts down and gives 5, 4 or 3.
    auto way = static_cast<int64_t>((Next() >> 32) * static_cast<uint64_t>(std::abs(range)) >> 32);
    return static_cast<int>(range > 0 ? low + way : low - way);
}
