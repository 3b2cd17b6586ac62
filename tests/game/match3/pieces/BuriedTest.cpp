#include "game/match3/input/HammerBoosterHandlerVisitor.h"
#include "game/match3/pieces/Cap.h"
#include "game/match3/pieces/crate/BlockChip.h"
#include "game/match3/pieces/ground/Ground.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

TEST_CASE("a crate takes one blow an event, and gives back the chip inside as it was") {
    Level level("AcB", {With('c', {.fruit = 1, .blockFull = true, .boxLevel = 3})});
    level.HoldFruit();
    level.Want(Constants::Block, 1);
    auto* crate = dynamic_cast<BlockChip*>(level.At(1, 0));
    REQUIRE(crate);
    Ref<Chip> inside = crate->Content();
    REQUIRE(inside);
    CHECK_FALSE(inside->object->IsActiveInScene());
    for (int event : {1, 2, 3}) {
        CAPTURE(event);
        CHECK(level.At(1, 0) == crate);
        level.NextEvent();
        level.Cell(1, 0)->ProcessExplode(Interact::Explosion::Fire);
        if (event < 3) level.Cell(0, 0)->ProcessMatchNear(0);
    }
    level.Frame();
    CHECK(level.At(1, 0) == inside);
    CHECK(inside->object->IsActiveInScene());
    CHECK(inside->defScale == Vec3(1, 1, 1));
    CHECK(level.field->field->blocks(1, 0) == 0);
    CHECK(level.IsMet(Constants::Block));
}

TEST_CASE("earth loses its stones, then its coins; a bomb in it takes its place") {
    Level level("gbA", {With('g', {.mud = 3, .coins = 2}), With('b', {.mud = 2, .bombPower = 2})});
    level.HoldFruit();
    Ref<Chip> earth = level.At(0, 0);
    for (int hits : {1, 2, 3, 4}) {
        CAPTURE(hits);
        CHECK(earth);
        level.NextEvent();
        for (int again : {1, 2}) level.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire), (void)again;
        level.Frame();
    }
    CHECK_FALSE(earth);

    for (int hits : {1, 2}) {
        CHECK(dynamic_cast<GroundComposite*>(level.At(1, 0)));
        level.NextEvent();
        level.Cell(1, 0)->ProcessExplode(Interact::Explosion::Fire), (void)hits;
        level.Frame();
    }
    CHECK(level.Rows()[1] == '1');
}

TEST_CASE("the editor's earth loses a stone with each blow, and with the next one gives all its jewels") {
    Level level("ABCA\nBCAB");
    level.HoldFruit();
    level.Want(Constants::Ground, 5);
    auto* earth = ContentAssistant::main->GetItem<Ground>(Constants::GROUND);
    REQUIRE(earth);
    level.Cell(1, 1)->SetChip(earth->chip);
    earth->chip->object->SetLocalPosition({});
    earth->LockPower = 1;
    earth->Jewels = 3;
    earth->Initialize();
    level.Cell(1, 1)->ProcessExplode(Interact::Explosion::Fire);
    level.Rest();
    CHECK(earth->LockPower == 0);
    CHECK(level.Collected(Constants::Ground) == 0);
    level.Cell(0, 1)->ProcessMatchNear(0);
    level.Rest();
    CHECK(level.Collected(Constants::Ground) == 3);
    CHECK_FALSE(level.At(1, 1));
}

TEST_CASE("a cap gives its moves once, and its cell is free long before they count") {
    Level level("ACCA\nBcAC", {With('c', {.id = Constants::GsChipType::Cap, .countFreeMoves = 5})});
    level.HoldFruit();
    const int moves = level.Moves();
    const auto* cap = level.At(1, 0)->object->Get<Cap>();
    CHECK(level.At(1, 0)->artRoot->GetBelow<SpriteRenderer>()->sprite == cap->sprites[4]);   // it says how many
    level.Cell(0, 0)->ProcessMatchNear(0);
    level.world.RunFor(0.15f);
    CHECK_FALSE(level.At(1, 0));
    IHandlerVisitor& trowel = HammerBoosterHandlerVisitor::GetInstance();
    ControlAssistant::main->SetVisitor(trowel);   // the player takes it while they fly
    level.Rest();
    CHECK(level.Moves() == moves + 5);
    CHECK(&Level::Mode() == &trowel);
}
