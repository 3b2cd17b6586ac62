/*
 * Hands work from one thread to another. MainThread gathers actions until RunPosted runs them on
 * the thread that calls it; Worker has a thread of its own that takes jobs one at a time. Both run
 * the work outside their lock, so an action or job may itself post more. What it throws ends in
 * RunOne, which logs it, and the next one still runs.
 */
#include "engine/platform/Threads.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/base/Errors.h"

static void RunOne(const std::function<void()>& action, const char* place) {
    try {
        action();
    } catch (...) {
        LogError(std::current_exception(), place);
    }
}

struct MainThread::Queue {
    std::mutex lock;
    std::vector<std::function<void()>> posted;
};

MainThread::MainThread() : queue(std::make_shared<Queue>()) {}

void MainThread::Post(std::function<void()> action) const {
    std::lock_guard guard(queue->lock);
    queue->posted.push_back(std::move(action));
}

void MainThread::RunPosted() {
    std::vector<std::function<void()>> actions;
    {
        std::lock_guard guard(queue->lock);
        // Actions posted while these run land in the emptied list and wait for the next call, so
        // an action that posts itself again can't keep this loop going forever.
        actions.swap(queue->posted);
    }
    for (auto& action : actions) RunOne(action, "an action from another thread");
}

struct Worker::Inner {
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::function<void()>> jobs;   // the first one is under way
    bool ending = false;
    // This has to stay the last member: the thread starts at once and uses all those above, which
    // must exist by then.
    std::thread thread{[this] { Run(); }};

    void Run() {
        std::unique_lock guard(lock);
        while (true) {
            changed.wait(guard, [this] { return ending || !jobs.empty(); });
            // Without jobs the wait ends only when ending is set. Jobs still in the queue are done
            // first, and the destructor waits for them.
            if (jobs.empty()) return;
            // The emptied entry stays at the front until the job is done, so WaitUntilIdle does
            // not take a running job for idleness.
            std::function<void()> job = std::move(jobs.front());
            guard.unlock();
            RunOne(job, "a job of the worker");
            job = nullptr;   // what it held ends here, not under the lock
            guard.lock();
            jobs.pop_front();
            changed.notify_all();
        }
    }
};

Worker::Worker() : inner(std::make_unique<Inner>()) {}

Worker::~Worker() {
    {
        std::lock_guard guard(inner->lock);
        inner->ending = true;
    }
    inner->changed.notify_all();
    inner->thread.join();
}

void Worker::Post(std::function<void()> job) {
    {
        std::lock_guard guard(inner->lock);
        inner->jobs.push_back(std::move(job));
    }
    inner->changed.notify_all();
}

void Worker::WaitUntilIdle() {
    std::unique_lock guard(inner->lock);
    // A job must not call this: its own entry is still in the queue, and the wait would never end.
    inner->changed.wait(guard, [this] { return inner->jobs.empty(); });
}
