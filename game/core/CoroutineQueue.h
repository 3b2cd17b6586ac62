#pragma once

#include <deque>
#include <functional>

#include "engine/base/Routine.h"

// Lets only so many routines run at once; the others wait in line. Its owner starts them, and they end with it.
class CoroutineQueue {
 public:
    CoroutineQueue(unsigned maxActive, std::function<RoutineHandle(Routine)> coroutineStarter);
    void Run(Routine coroutine);

 private:
    Routine CoroutineRunner(Routine coroutine);

    const unsigned maxActive;
    const std::function<RoutineHandle(Routine)> coroutineStarter;
    std::deque<Routine> queue;
    unsigned numActive = 0;
};
