#include <doctest/doctest.h>

#include <cstdio>
#include <cstdlib>

#include "tests/game/levels/TestPlayer.h"

TEST_CASE("try") {
    TestPlayer player;
    int from = std::atoi(std::getenv("FROM")), to = std::atoi(std::getenv("TO")), seeds = std::atoi(std::getenv("SEEDS"));
    for (int level = from; level <= to; ++level)
        for (int seed = 1; seed <= seeds; ++seed) {
            auto result = player.Play(level, seed, std::getenv("FREE") ? TestPlayer::Moves::AsManyAsItTakes : TestPlayer::Moves::OfTheLevel);
            std::printf("%d %d %d %d %.1f %s\n", level, seed, result.won, result.moves, result.seconds, result.trouble.substr(0, 400).c_str());
        }
}
