#pragma once

#include <vector>

#include "engine/base/Random.h"

// Chance for people and visitors in the park, a branch of its own.
Random& ParkChance();
int DrawByWeight(const std::vector<float>& weights);   // -1 when none has any
