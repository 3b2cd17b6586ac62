#include <SDL.h>
#include <doctest/doctest.h>

#include <chrono>
#include <ctime>
#include <thread>

#include "engine/base/Describe.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"
#include "game/Launch.h"

namespace {

void Push(Uint32 type) {
    SDL_Event event{};
    event.type = type;
    SDL_PushEvent(&event);
}

// A player who is called away in the third frame, comes back a moment later and soon has enough.
struct Caller : Component {
    static constexpr auto kAway = std::chrono::milliseconds(300);
    int frames = 0, framesWhenCalled = 0, pauses = 0;
    float longestFrame = 0;
    std::thread friendOfMine;

    void EachFrame() override {
        longestFrame = std::max(longestFrame, FrameSeconds());
        if (++frames == 3) Push(SDL_APP_WILLENTERBACKGROUND);
        if (frames == 10) Push(SDL_QUIT);
    }
    void WhenPaused(bool paused) override {
        if (!paused) return;
        ++pauses;
        framesWhenCalled = frames;
        friendOfMine = std::thread([] {
            std::this_thread::sleep_for(kAway);
            Push(SDL_APP_DIDENTERFOREGROUND);
        });
    }
};

}   // namespace
DESCRIBE(Caller) { type.Base<Component>(); }

TEST_CASE("the game rests in the background, goes on where it was, and ends when its window is closed") {
    Launch launch;
    launch.size = {54, 96};
    auto window = launch.OpenWindow();
    World world;
    launch.Prepare(world, window.get());
    auto* caller = NewObject("Caller")->Add<Caller>();
    auto start = std::chrono::steady_clock::now();
    std::clock_t work = std::clock();
    RunFrames(world, *window);
    caller->friendOfMine.join();

    CHECK(caller->pauses == 1);
    CHECK(caller->framesWhenCalled <= 4);
    CHECK(caller->frames >= 10);
    CHECK(std::chrono::steady_clock::now() - start >= Caller::kAway);
    CHECK(static_cast<double>(std::clock() - work) / CLOCKS_PER_SEC < 0.2);   // it did not wait by asking again and again
    CHECK(caller->longestFrame < 0.25f);                                       // nor leaps over the time that it rested
}
