/*
 * Checks the two ways to hand work over: a Worker that takes jobs in the order of posting, and the
 * main thread of a World, which runs what was posted during Frame.
 */
#include "engine/platform/Threads.h"

#include <doctest/doctest.h>

#include <stdexcept>
#include <string>
#include <thread>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

TEST_CASE("a worker does all its jobs in their order, also when one fails") {
    std::string done;
    {
        Worker worker;
        worker.WaitUntilIdle();
        Log::Print(false);
        worker.Post([&] { done += "a"; });
        worker.Post([] { throw std::runtime_error("the disk is full"); });
        worker.Post([&] { done += "b"; });
        worker.WaitUntilIdle();
        Log::Print(true);
        CHECK(done == "ab");
        // The running job posts "d" before it adds "c", yet "d" has to wait its turn. Leaving the
        // block must finish both.
        worker.Post([&] { worker.Post([&] { done += "d"; }), done += "c"; });
    }
    CHECK(done == "abcd");
}

TEST_CASE("another thread reaches the main one, and nobody when the world has ended") {
    auto world = std::make_unique<World>();
    std::thread::id ranOn;
    std::thread([main = world->mainThread, &ranOn] {
        main.Post([&ranOn] { ranOn = std::this_thread::get_id(); });
    }).join();
    CHECK(ranOn == std::thread::id());
    world->Frame(0.1f);
    CHECK(ranOn == std::this_thread::get_id());

    // This copy outlives the world, and what is posted through it then must be dropped.
    MainThread kept = world->mainThread;
    world.reset();
    kept.Post([] { FAIL("the world has ended"); });
}
