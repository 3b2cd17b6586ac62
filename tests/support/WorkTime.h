#pragma once

#include <algorithm>

#include "engine/platform/Usage.h"

// How long this thread worked: what else the machine does meanwhile does not count.
template <class Work>
double MillisecondsOf(Work&& work) {
    const double start = Usage::ThreadSeconds();
    work();
    return (Usage::ThreadSeconds() - start) * 1000;
}

template <class Work>
double BestMillisecondsOf(int times, Work&& work) {
    double best = 1e9;
    for (int i = 0; i < times; ++i) best = std::min(best, MillisecondsOf(work));
    return best;
}

// How much longer work may take than in the game itself: the sanitizers look at every step of it.
#if __has_feature(address_sanitizer)
inline constexpr double kAllowance = 5;
#else
inline constexpr double kAllowance = 1;
#endif
