#pragma once

#include <algorithm>
#include <ctime>

// How long this thread worked: what else the machine does meanwhile does not count.
inline double WorkMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

template <class Work>
double MillisecondsOf(Work&& work) {
    const double start = WorkMilliseconds();
    work();
    return WorkMilliseconds() - start;
}

template <class Work>
double BestMillisecondsOf(int times, Work&& work) {
    double best = 1e9;
    for (int i = 0; i < times; ++i) best = std::min(best, MillisecondsOf(work));
    return best;
}
