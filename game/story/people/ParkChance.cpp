#include "game/story/people/ParkChance.h"

#include <optional>

#include "engine/scene/World.h"
#include "game/core/WeightedRandom.h"

static const WorldValue<std::optional<Random>> chance;

Random& ParkChance() {
    if (chance.Get()) return *chance.Get();
    Random ofLevels = World::Current().random;   // a copy: its next number is still to come
    return chance.Get().emplace(ofLevels.Next());
}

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
