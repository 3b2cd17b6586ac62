#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/pieces/panther/PantherPathAbility.h"
#include "game/match3/pieces/panther/PantherTargetAbility.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

TEST_CASE("a panther walks as far as its path is free, and stays at the place that it wanted to reach") {
    constexpr int kRight = static_cast<int>(Side::Right);
    Level level(
        "CCAB CB\n"
        "BACA AD\n"
        "p>c*>>0",
        {With('p', {.id = Constants::Panther, .MoveDirection = kRight}), With('>', {.fruit = 0, .MoveDirection = kRight}),
         With('c', {.fruit = 3, .blockFull = true, .boxLevel = 1, .MoveDirection = kRight}),
         With('*', {.fruit = 1, .MoveDirection = kRight, .PantherTarget = true}), With('0', {.fruit = 1, .MoveDirection = 0})});
    level.HoldFruit();
    level.Want(Constants::Panther, 1);
    Ref<Panther> panther = dynamic_cast<Panther*>(level.At(0, 0));
    REQUIRE(panther);

    struct Step {
        int blasted, reaches;
    };
    // The fruit at 1 bars the way at first; the crate at 2 holds fruit; the target is at 3, and the path goes on.
    for (auto [blasted, reaches] : {Step{4, 0}, {0, 0}, {1, 1}, {2, 1}, {2, 2}, {3, 3}, {5, 5}}) {
        CAPTURE(blasted);
        level.NextEvent();
        level.Cell(blasted, 0)->ProcessExplode(Interact::Explosion::Fire);
        level.Rest();
        CHECK(panther->X() == reaches);
        CHECK(level.At(reaches, 0) == panther);
        CHECK(level.IsMet(Constants::Panther) == (reaches >= 3));
    }
    CHECK_FALSE(level.Cell(3, 0)->GetAbility<PantherTargetAbility>());
    CHECK(level.Cell(3, 0)->GetAbility<PantherPathAbility>());
}

TEST_CASE("a panther goes on when what was in its way has fallen down and nothing came after it") {
    constexpr int kDown = static_cast<int>(Side::Bottom);
    Level level(
        "p#CCA\n"
        "vABAC\n"
        "0CCAB",
        {With('p', {.id = Constants::Panther, .MoveDirection = kDown}), With('v', {.fruit = 4, .MoveDirection = kDown}), With('0', {.fruit = 3, .MoveDirection = 0}),
         With('#', {.blockFull = true, .boxLevel = 3, .rock = true})});
    Ref<Chip> panther = level.At(0, 2);
    level.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire);
    level.Rest();
    CHECK(panther->Y() == 1);
    CHECK(level.At(0, 0)->id == 4);
}
