#include "game/core/WeightedRandom.h"

int RandFuncs::Sample(const std::vector<float>& distro, float total, Random& chance) {
    float value = chance.Value() * total;
    for (size_t i = 0; i < distro.size(); ++i) {
        if (value < distro[i]) return static_cast<int>(i);
        value -= distro[i];
    }
    return static_cast<int>(distro.size()) - 1;
}

float RandFuncs::Sum(const std::vector<float>& distro) {
    float sum = 0;
    for (float weight : distro) sum += weight;
    return sum;
}

int RandFuncs::RndRange(int last) { return World::Current().random.Below(last); }
