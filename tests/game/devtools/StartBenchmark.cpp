#include <doctest/doctest.h>

#include <chrono>
#include <cstdio>

#include "engine/platform/GraphicsDevice.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"
#include "engine/ui/UICanvases.h"
#include "game/Launch.h"
#include "game/start/GameController.h"
#include "game/start/SceneLoader.h"
#include "game/start/UIStartScreenWindow.h"
#include "game/ui/windows/UIMainController.h"

// At the pace of a player who presses as soon as there is a button, with all that is drawn on the way.
TEST_CASE("how long the way into the park takes") {
    using Clock = std::chrono::steady_clock;
    const Launch launch{.size = {1080, 1920}};
    auto window = launch.OpenWindow();
    REQUIRE(window);
    const Clock::time_point start = Clock::now();
    auto seconds = [&start] { return std::chrono::duration<double>(Clock::now() - start).count(); };

    World world;
    launch.Prepare(world, window.get());
    world.scenes.LoadNow(launch.scene);
    double last = seconds(), pressed = 0, longest = 0;
    while (!GameController::GameStarted() || SceneLoader::Instance()->SceneLoadingScreenOpened()) {
        const double now = seconds(), frame = now - std::exchange(last, now);
        REQUIRE(now < 600);   // it hangs
        longest = std::max(longest, frame);
        world.Frame(static_cast<float>(std::min(frame, 0.25)));
        window->Device().Finish();   // a display would wait for it, too
        if (pressed > 0) continue;
        auto* gate = UIMainController::Instance()->GetWindow<UIStartScreenWindow>("StartScreen");
        UIHit hit = world.Part<UICanvases>().At(gate->StartButton->Position());
        if (!hit || !hit.graphic->object->IsBelow(gate->StartButton)) continue;   // the first pictures lie over it
        pressed = seconds();
        gate->OnStartButtonClick();
    }
    std::printf("from the window to the gate %.2f s, from there into the park %.2f s; the longest frame %.0f ms\n", pressed, seconds() - pressed, longest * 1000);
}
