#pragma once

#include <functional>
#include <memory>

// The way to the main thread: World::mainThread. Whoever works on another thread keeps a copy, which stays harmless
// when the world has ended.
class MainThread {
 public:
    MainThread();
    void Post(std::function<void()> action) const;   // from any thread; runs at the start of the next frame
    void RunPosted();

 private:
    struct Queue;
    std::shared_ptr<Queue> queue;
};

// A thread for slow work, such as writing the save. It does its jobs in the order in which they were posted, and all
// of them before it ends.
class Worker {
 public:
    Worker();
    ~Worker();
    Worker(const Worker&) = delete;

    void Post(std::function<void()> job);
    void WaitUntilIdle();

 private:
    struct Inner;
    std::unique_ptr<Inner> inner;
};
