#include "game/story/people/ParkChance.h"

#include "engine/scene/World.h"
#include "game/core/WeightedRandom.h"

Random& ParkChance() { return World::Current().random.Branch("people"); }

int DrawByWeight(const std::vector<float>& weights) {
    float value = ParkChance().Value() * RandFuncs::Sum(weights);
    int drawn = -1;
    for (size_t i = 0; i < weights.size() && value >= 0; ++i) {
        if (weights[i] <= 0) continue;
        drawn = static_cast<int>(i);
        value -= weights[i];
    }
    return drawn;
}
