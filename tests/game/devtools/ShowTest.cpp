/*
 * Shows three windows one after another and checks that each run returns 0 and writes its picture;
 * deleting the file first keeps an earlier picture from passing for a new one.
 */
#include "game/devtools/Show.h"

#include <doctest/doctest.h>

#include "engine/platform/Files.h"
#include "game/Launch.h"

TEST_CASE("windows that ask what the player has can be shown alone") {
    const std::string picture = Files::Join(Folders().persistent, "window.png");
    for (const char* window : {"LevelComplete", "TryLevelAgain", "GetMoreLives"}) {
        CAPTURE(window);
        Launch launch;
        launch.size = {54, 96};
        CHECK(Files::Delete(picture));
        CHECK(Show({.address = window, .picture = picture, .seconds = 0.1f}, launch) == 0);
        CHECK(Files::Exists(picture));
    }
}
