/*
 * Checks how blocks take blows and what they give back when they go. Stones are hit through their
 * cells in counted events, and a plain block is made by hand over a chip that already carries a
 * lock of its own. In both cases the cell has to be open to gravity at the end.
 */
#include "game/match3/pieces/Stone.h"

#include "tests/game/match3/Level.h"

TEST_CASE("a stone loses one layer an event; matches beside it harm only the last one") {
    Level level(
        "ABAB\n"
        "BSTA\n"
        "ABAB",
        {With('S', {.blockFull = true, .boxLevel = 2, .rock = true}), With('T', {.blockFull = true, .boxLevel = 1, .rock = true})});
    level.HoldFruit();
    auto next = [&] { level.NextEvent(); };
    Ref<Block> thick = level.Cell(1, 1)->GetBlock(), thin = level.Cell(2, 1)->GetBlock();
    CHECK(level.Rows() == "ABAB\nBSSA\nABAB");

    next();
    // A match beside the stone takes nothing while two layers are left, and it does not use up the
    // event either: the blast that follows in the same event still takes a layer.
    level.Cell(1, 0)->ProcessMatchNear(0);
    CHECK(thick->level == 2);
    level.Cell(1, 1)->ProcessExplode(Interact::Explosion::Fire);
    level.Cell(1, 1)->ProcessExplode(Interact::Explosion::Fire);
    CHECK(thick->level == 1);
    level.Cell(2, 0)->ProcessMatchNear(0);
    next();
    level.Cell(1, 1)->ProcessMatchNear(0);
    level.Rest();
    CHECK_FALSE(thin);
    // The block must leave the field data as well as the cell.
    CHECK(level.field->field->blocks(2, 1) == 0);
    CHECK(level.Cell(2, 1)->gravity);
}

TEST_CASE("a plain block hides the chip below it, and gives it back as it was") {
    Level level("ABA");
    Chip* below = level.At(1, 0);
    // This lock was there before the block, so it must survive it, while the match lock that came
    // with the block must go.
    below->SetLockSwap(true);
    auto* block = NewObject("Block", level.Cell(1, 0)->object)->Add<Block>();
    // Since the block is made by hand, the test gives it its slot before Initialize and only then
    // hands it to the cell.
    block->slot = level.Cell(1, 0);
    block->Initialize();
    level.Cell(1, 0)->SetBlock(block);
    CHECK_FALSE(below->artRoot->IsActive());
    CHECK(below->LockMatch());
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    level.Cell(1, 0)->ProcessMatch(true, true, false);   // it swallows what was meant for the chip
    block->ProcessMatchNear(0);
    level.Frame();
    REQUIRE(level.At(1, 0) == below);
    CHECK(below->artRoot->IsActive());
    CHECK(below->LockSwap());
    CHECK_FALSE(below->LockMatch());
    CHECK(level.Cell(1, 0)->gravity);
}
