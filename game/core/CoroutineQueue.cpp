#include "game/core/CoroutineQueue.h"

#include <stdexcept>

CoroutineQueue::CoroutineQueue(unsigned maxActive, std::function<RoutineHandle(Routine)> coroutineStarter)
    : maxActive(maxActive), coroutineStarter(std::move(coroutineStarter)) {
    if (maxActive == 0) throw std::invalid_argument("Must be at least one: maxActive");
}

void CoroutineQueue::Run(Routine coroutine) {
    if (numActive < maxActive) coroutineStarter(CoroutineRunner(std::move(coroutine)));
    else queue.push_back(std::move(coroutine));
}

// One that fails leaves its place to the next, too.
Routine CoroutineQueue::CoroutineRunner(Routine coroutine) {
    ++numActive;
    std::exception_ptr error;
    try {
        co_await std::move(coroutine);
    } catch (...) {
        error = std::current_exception();
    }
    --numActive;
    if (!queue.empty()) {
        Routine next = std::move(queue.front());
        queue.pop_front();
        Run(std::move(next));
    }
    if (error) std::rethrow_exception(error);
}
