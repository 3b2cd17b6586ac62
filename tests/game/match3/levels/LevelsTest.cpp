#include <doctest/doctest.h>

#include <cstdio>
#include <cstdlib>

#include "tests/game/match3/levels/TestPlayer.h"

static constexpr int kLevels = 40, kFirstThatCanBeLost = 12;

// LEVEL_GAMES=200 test-game-levels plays each level that often, checks that it is neither hopeless nor a gift, and
// prints the table of content/settings_levels/README.md.
TEST_CASE("every level can be played to its end") {
    const char* wanted = std::getenv("LEVEL_GAMES");
    const int games = wanted ? std::atoi(wanted) : 3;
    TestPlayer player;
    for (int level = 1; level <= kLevels; ++level) {
        int won = 0, moves = 0, given = 0;
        float seconds = 0;
        for (int seed = 1; seed <= games; ++seed) {
            CAPTURE(level);
            CAPTURE(seed);
            TestPlayer::Result result = player.Play(level, seed);
            CHECK(result.trouble == "");
            won += result.won;
            moves += result.moves;
            given = result.given;
            seconds += result.seconds;
        }
        if (games < 50) continue;
        CHECK_MESSAGE(won > 0, "nobody wins level ", level);
        CHECK_MESSAGE((won < games || level < kFirstThatCanBeLost), "nobody loses level ", level);
        std::printf("| %d | %d | %.0f | %.0f %% | %.0f s |\n", level, given, 1.f * moves / games, 100.f * won / games, seconds / games);
    }
}
