#include <doctest/doctest.h>

#include "tests/game/match3/levels/player/TestPlayer.h"

// `try-levels --random 300` plays more of them.
TEST_CASE("whatever pieces meet on a board, it can be played to its end") {
    TestPlayer player;
    for (int number = 1; number <= 24; ++number) {
        CAPTURE(number);
        const auto way = number % 2 ? TestPlayer::Way::Aims : TestPlayer::Way::Careless;
        CHECK(player.Play("random " + std::to_string(number), way, 1).trouble == "");
    }
}

TEST_CASE("a game is the same whatever was played before it") {
    TestPlayer player;
    for (const char* level : {"st014", "st062"}) {   // the second one counts the colours on its board
        auto play = [&] { return player.Play(level, TestPlayer::Way::Aims, 2).seconds; };
        const float alone = play();
        for (const char* lost : {"st018", "st020", "st028", "st039"}) {
            CAPTURE(level);
            CAPTURE(lost);
            player.Play(lost, TestPlayer::Way::Careless, 1);
            CHECK(play() == alone);
        }
    }
}
