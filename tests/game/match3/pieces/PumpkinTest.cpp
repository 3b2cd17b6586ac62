/*
 * Checks a piece that covers two by two cells of a small text board. Blows go into cells and not
 * into the piece, and two that land in one event count as one unit. With a capacity of 3 the piece
 * must outlast two events and empty the whole board in the third, without leaving abilities in the
 * slots or a running animation in the session.
 */
#include "game/match3/pieces/pumpkin/Pumpkin.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

TEST_CASE("a pumpkin takes one unit an event, bursts over the whole board when it is full, and leaves its cells") {
    Level level(
        "CCABC\n"
        "u-CAA\n"
        "--ABC",
        {With('u', {.id = Constants::Pumpkin, .width = 2, .height = 2, .pumpkinCapacity = 3})});
    level.HoldFruit();
    auto hit = [&] {
        level.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire);
        level.Cell(2, 1)->ProcessMatchNear(0);
        level.Rest();
    };
    // Were this blow counted, the piece would be full in the second round of the loop, one event
    // early, and the checks there would fail.
    level.session->isPlaying = false;
    level.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire);
    level.session->isPlaying = true;
    for (int event = 0; event < 2; ++event) {
        level.NextEvent();
        hit();
        hit();   // the same event
        CHECK(level.At(1, 0)->GetAbility<Pumpkin>());
        CHECK(level.At(4, 2));
    }
    level.NextEvent();
    hit();
    CHECK(level.Rows() == "-----\n-----\n-----");
    CHECK(level.session->animate == 0);
    for (auto& slot : level.field->allSlots) CHECK(slot->EmptyAbilityList());
}

TEST_CASE("a pumpkin covers its cells, whatever else the level wants there") {
    Level level("CuABC\nABCAB", {With('u', {.id = Constants::Pumpkin, .width = 2, .height = 2, .pumpkinCapacity = 3})});
    // The letter marks the top left cell, so the piece spans x 1 to 2 and y 0 to 1, although the
    // rows ask for A, B and C there.
    for (int x : {1, 2})
        for (int y : {0, 1}) CHECK(level.At(x, y)->GetAbility<Pumpkin>());
    for (auto& chip : level.field->allChips) CHECK(chip->parentSlot);
}
