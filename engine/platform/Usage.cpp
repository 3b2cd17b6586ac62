#include "engine/platform/Usage.h"

#include <malloc.h>
#include <sys/resource.h>
#include <unistd.h>

#include <cstdio>
#include <ctime>

#ifdef __GLIBC__
// What large blocks took goes back to the system with them. By itself this library learns to keep it: after a few
// pictures that would be more than the game needs.
static const bool givesMemoryBack = ::mallopt(M_MMAP_THRESHOLD, 1 << 20) && ::mallopt(M_TRIM_THRESHOLD, 4 << 20);
#endif

static double SecondsOf(clockid_t clock) {
    timespec time{};
    ::clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

double Usage::ThreadSeconds() { return SecondsOf(CLOCK_THREAD_CPUTIME_ID); }
double Usage::ProcessSeconds() { return SecondsOf(CLOCK_PROCESS_CPUTIME_ID); }

size_t Usage::Memory() {
    size_t all = 0, here = 0;   // pages
    std::FILE* file = std::fopen("/proc/self/statm", "r");
    if (!file) return 0;
    const bool isRead = std::fscanf(file, "%zu %zu", &all, &here) == 2;
    std::fclose(file);
    return isRead ? here * static_cast<size_t>(::sysconf(_SC_PAGESIZE)) : 0;
}

size_t Usage::MostMemory() {
    rusage usage{};
    ::getrusage(RUSAGE_SELF, &usage);
    return static_cast<size_t>(usage.ru_maxrss) << 10;
}
