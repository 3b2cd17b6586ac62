#include "game/match3/pieces/BerriesBush.h"
#include "game/match3/pieces/MultiBlock.h"
#include "tests/game/match3/Level.h"

TEST_CASE("a bush gives a berry an event, and makes room after the last one") {
    Level level("AbA", {With('b', {.ladyBug = 3})});
    level.HoldFruit();
    level.Want(Match3Engine::Constants::Ladybug, 3);
    Ref<Block> bush = level.Cell(1, 0)->GetBlock();
    for (int left : {2, 1, 0}) {
        level.NextEvent();
        level.Cell(0, 0)->ProcessMatchNear(0);
        level.Cell(1, 0)->ProcessExplode(Interact::Explosion::Fire);
        CHECK(bush->level == left);
    }
    level.Frame();
    CHECK_FALSE(bush);
    CHECK(level.Cell(1, 0)->gravity);
    CHECK(level.IsMet(Match3Engine::Constants::Ladybug));
}

TEST_CASE("a large crate breaks as one, and gives back what lay below") {
    Level level(
        "ABAB\n"
        "BmBA\n"
        "ABAB",
        {With('m', {.fruit = Match3Engine::Constants::MultiSlotBlock, .boxLevel = 2, .width = 2, .height = 2})});
    level.HoldFruit();
    Ref<Block> crate = level.Cell(1, 1)->GetBlock();
    REQUIRE(crate);
    for (Slot* cell : {level.Cell(2, 1), level.Cell(1, 0), level.Cell(2, 0)}) CHECK(cell->GetBlock() == crate);
    CHECK_FALSE(level.Cell(1, 2)->GetBlock());
    CHECK(level.At(2, 0)->LockSwap());
    for (int event : {1, 2}) {
        CAPTURE(event);
        level.NextEvent();
        for (Slot* cell : {level.Cell(2, 1), level.Cell(1, 0)}) cell->ProcessExplode(Interact::Explosion::Fire);
        CHECK(crate->level == 2 - event);
    }
    level.Frame();
    CHECK_FALSE(level.Cell(2, 0)->GetBlock());
    CHECK_FALSE(level.At(2, 0)->LockSwap());
    CHECK(level.field->field->blocks(2, 0) == 0);
}
