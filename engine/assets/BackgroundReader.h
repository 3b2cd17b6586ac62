#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <thread>
#include <vector>

#include "engine/assets/Shelf.h"

// Opens bundles and reads their files on a thread of its own, one after the other. Unpacked textures are large: what
// would go beyond the limit is read when the game needs it.
class BackgroundReader {
 public:
    struct Job {
        std::string bundle;
        std::vector<std::filesystem::path> places;
        std::set<std::string> endings;   // of the files that the game can use

        std::atomic<float> progress = 0;
        std::atomic<bool> isDone = false;
        std::unique_ptr<Shelf> shelf;    // none: it failed
        std::string error;
    };

    ~BackgroundReader();
    void Add(std::shared_ptr<Job> job);
    void Finish(Job& job);   // returns when it is done

 private:
    void Run();
    void Read(Job& job);

    static constexpr size_t kReadAheadLimit = 64 << 20;

    const ReadAhead::Total total = std::make_shared<std::atomic<size_t>>(0);
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::shared_ptr<Job>> waiting;
    std::atomic<bool> ends = false;
    std::thread thread;   // there from the first job on
};
