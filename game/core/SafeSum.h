#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

// Amounts and times fill 32 bits in the save. At the edge they stay there instead of turning round.
inline int SafeSum(int64_t a, int64_t b) {
    return static_cast<int>(std::clamp<int64_t>(a + b, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}
