/*
 * Jobs pass through one queue to one worker thread, which the first Add starts. A caller of Finish
 * either takes its job out of the queue and reads it itself, or waits for the worker that already
 * has it. One mutex guards the queue and one condition variable serves both directions, new work
 * and finished jobs; the reading itself goes on without the mutex.
 */
#include "engine/assets/BackgroundReader.h"

#include <fmt/format.h>

#include <algorithm>

BackgroundReader::~BackgroundReader() {
    {
        std::lock_guard guard(lock);
        ends = true;
        waiting.clear();
    }
    changed.notify_all();
    if (thread.joinable()) thread.join();
}

void BackgroundReader::Add(std::shared_ptr<Job> job) {
    {
        std::lock_guard guard(lock);
        waiting.push_back(std::move(job));
    }
    changed.notify_all();
    if (!thread.joinable()) thread = std::thread([this] { Run(); });
}

void BackgroundReader::Run() {
    std::unique_lock guard(lock);
    while (true) {
        changed.wait(guard, [this] { return ends || !waiting.empty(); });
        if (ends) return;
        std::shared_ptr<Job> job = std::move(waiting.front());
        waiting.pop_front();
        guard.unlock();
        Read(*job);
        guard.lock();
        job->isDone = true;
        // The flag is set while the lock is held, so a waiter in Finish cannot miss it between its
        // test and its sleep.
        changed.notify_all();
    }
}

// One that nobody has begun is read here, before all that wait.
void BackgroundReader::Finish(Job& job) {
    std::unique_lock guard(lock);
    auto found = std::find_if(waiting.begin(), waiting.end(), [&](auto& other) { return other.get() == &job; });
    if (found == waiting.end()) {
        changed.wait(guard, [&] { return job.isDone.load(); });
        return;
    }
    waiting.erase(found);
    guard.unlock();
    Read(job);
    job.isDone = true;
}

void BackgroundReader::Read(Job& job) {
    try {
        std::unique_ptr<Shelf> shelf = OpenShelf(job.places, job.bundle);
        if (!shelf) throw std::runtime_error(fmt::format("there is no bundle '{}'", job.bundle));
        // Starting at 1 avoids a division by zero for a bundle without bytes: files of 3 and 6
        // bytes give 3/10, then 9/10.
        size_t all = 1, read = 0;
        for (auto& file : shelf->Files()) all += file->Size();
        for (auto& file : shelf->Files()) {
            if (ends) return;
            // A file passed over here has no readAhead, and StoredFile::TakeBytes then reads it
            // from its source.
            if (job.endings.count(LowerCase(file->ending)) && *total + file->Size() <= kReadAheadLimit)
                file->readAhead = std::make_unique<ReadAhead>(file->source->Read(file->index), total);
            read += file->Size();
            job.progress = static_cast<float>(read) / static_cast<float>(all);
        }
        job.shelf = std::move(shelf);
    } catch (const std::exception& error) {
        job.error = error.what();
    }
}
