#include "game/devtools/stories/Disk.h"

#include <sys/resource.h>

#include <csignal>
#include <cstdio>

static rlimit Limit() {
    rlimit limit{};
    ::getrlimit(RLIMIT_FSIZE, &limit);
    return limit;
}

void SetDiskFull(bool isFull) {
    std::signal(SIGXFSZ, SIG_IGN);   // a write fails then, as on a full disk
    rlimit limit = Limit();
    limit.rlim_cur = isFull ? 0 : limit.rlim_max;
    ::setrlimit(RLIMIT_FSIZE, &limit);
}

RoomForStory::RoomForStory() : wasFull(Limit().rlim_cur == 0) {
    if (wasFull) SetDiskFull(false);
}
RoomForStory::~RoomForStory() {
    if (wasFull) SetDiskFull(true);
}

void Say(const std::string& line) {
    RoomForStory room;
    std::fputs((line + "\n").c_str(), stdout);
    std::fflush(stdout);   // the game may be killed in the next moment
}
