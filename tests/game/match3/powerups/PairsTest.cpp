#include <algorithm>

#include "game/match3/powerups/BoostManager.h"
#include "tests/game/match3/Level.h"

using Piece = Match3Engine::Constants;

TEST_CASE("what becomes of a power-up that is dragged onto another chip, or another chip onto it") {
    struct Row {
        char dragged, neighbour;
        int moves;          // that it costs
        const char* left;   // of the power-ups
    };
    for (auto& [dragged, neighbour, moves, left] : {Row{'0', '0', 1, ""},
                                                    {'*', '*', 1, ""},
                                                    {'*', 'D', 1, ""},
                                                    {'D', '*', 1, ""},
                                                    {'0', 'D', 1, ""},
                                                    {'D', '0', 1, ""},
                                                    {'0', '*', 1, "*"},
                                                    {'*', '0', 1, "*"},
                                                    {'*', 'j', 0, "*"},   // a jar is no fruit, nor is any of these
                                                    {'*', 'b', 0, "*"},
                                                    {'*', 'e', 0, "*"},
                                                    {'*', 'h', 0, "*"},
                                                    {'*', 'u', 0, "*"},
                                                    {'*', 'i', 0, "*"},
                                                    {'m', '*', 0, "*"},
                                                    {'0', 'j', 1, ""},
                                                    {'*', '^', 0, "*^"},
                                                    {'D', '^', 0, "^"},
                                                    {'^', 'D', 1, ""}}) {
        CAPTURE(dragged);
        CAPTURE(neighbour);
        Level level(std::string("CBACA\nB") + dragged + neighbour + "CB\nEABAE",
                    {With('0', {.bombPower = 1}), With('*', {.bombPower = 5}), With('^', {.bombPower = 41}),
                     With('j', {.id = Piece::GsChipType::Juice}), With('b', {.id = Piece::ColorBall, .colorBallColor = 1}), With('e', {.id = Piece::EasterEgg, .fruit = 1}),
                     With('h', {.id = Piece::SantaHat}), With('u', {.id = Piece::IceMushroom}), With('i', {.id = Piece::IceBomb, .IceBombMoveDelay = 5}),
                     With('m', {.id = Piece::Lawnmower, .lawnmowerDirection = 2, .lawnmowerBottleCount = 3, .lawnmowerTargetColor = 0, .lawnmowerSpeed = 5})});
        BoostManager::CreateInstance(false);
        level.HoldFruit();
        level.NextEvent();
        const int before = level.Moves();
        level.Swap(1, 1, Side::Right);
        CHECK(before - level.Moves() == moves);
        std::string rest = level.Rows();
        std::erase_if(rest, [](char sign) { return std::string("0*^").find(sign) == std::string::npos; });
        std::ranges::sort(rest);
        CHECK(rest == left);
    }
}
