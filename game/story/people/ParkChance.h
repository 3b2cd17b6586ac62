#pragma once

#include <vector>

#include "engine/base/Random.h"

// Chance for the life in the park. It is not that of the levels: whoever lingers here meets the same board afterwards.
Random& ParkChance();
int DrawByWeight(const std::vector<float>& weights);   // -1 when none has any
