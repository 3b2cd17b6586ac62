#include <doctest/doctest.h>

#include <cstdio>

#include "game/devtools/stories/StoryStage.h"
#include "tests/support/WorkTime.h"

TEST_CASE("an hour of an empty scene passes in a story within 5 seconds") {
    const std::vector<StoryStepLine> steps{{"hour.story", 1, "wait 1 hour"}};
    StoryMemory memory;
    StoryStage stage(steps, memory, {.scene = "Sample"});
    stage.Start();
    for (Scene* scene : stage.world.scenes.All())
        while (!scene->Roots().empty()) DestroyNow(scene->Roots().back());

    double seconds = MillisecondsOf([&] { stage.Play(3600); }) / 1000;
    CHECK(stage.world.clock.gameTime >= 3600);
    CHECK(seconds < 5);
    std::printf("an hour of an empty scene in a story: %.2f s\n", seconds);
}
