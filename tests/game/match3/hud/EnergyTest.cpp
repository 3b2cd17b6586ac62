#include "game/match3/powerups/BoostManager.h"
#include "game/match3/rules/EnergyBottle.h"
#include "game/player/ProgressData.h"
#include "tests/game/match3/Attempt.h"
#include "tests/game/match3/LevelScreens.h"

static int CountRainbows(const Attempt& level) { return static_cast<int>(level.field->GetCachedItems<Rainbow>().size()); }

TEST_CASE("a bottle fills slowly, once, and empties fast") {
    World world;
    auto* bottle = NewObject("Bottle")->Add<EnergyBottle>();
    std::string heard;
    bottle->SetMaxLiquid(20);
    bottle->OnBottleFillingStart.Add([&](EnergyBottle*) { heard += "start "; });
    bottle->OnBottleFillingFinish.Add([&](EnergyBottle*) { heard += "finish "; });
    bottle->OnBottleFill.Add([&](EnergyBottle*) { heard += "full "; });
    bottle->OnBottleUnfill.Add([&](EnergyBottle*) { heard += "empty "; });
    bottle->AddLiquid(2);
    bottle->AddLiquid(2);
    world.RunFor(0.25f);
    CHECK(bottle->Liquid() == doctest::Approx(7 * 0.25f).epsilon(0.1));
    world.RunFor(0.5f);
    CHECK(bottle->Liquid() == 4);
    bottle->AddLiquid(25);
    world.RunFor(3);
    bottle->AddLiquid(5);
    CHECK(bottle->Liquid() == 20);
    bottle->ResetBottle();
    world.RunFor(0.3f);
    CHECK(bottle->Liquid() == 0);
    CHECK(heard == "start finish start finish full empty ");
}

TEST_CASE("bombs of one move fill the bottle faster, and a full one becomes a rainbow") {
    Attempt level("vvvvvvv\n.0...0.\n.......\n...0...", {.steps = 9, .capacity = 8}, [](FieldData& data) { data.goal1 = {10, 9}; });
    for (auto [x, y] : {std::pair(1, 2), std::pair(5, 2), std::pair(3, 0)}) level.At(x, y)->DestroyChip(true);
    level.Rest();
    CHECK(level.witness.heard == "chain of 3 ");
    level.world.RunFor(5);
    CHECK(CountRainbows(level) == 1);   // 2, 3 and 3
    CHECK(level.logic->EnergyFillAmount() == 0);
    CHECK(level.session->CanIFinish());
    CHECK(level.Rows().find('-') == std::string::npos);
}

TEST_CASE("bombs that set off each other are one chain, on slow screens and on fast ones") {
    for (float framesPerSecond : {30.f, 60.f, 90.f, 120.f}) {
        CAPTURE(framesPerSecond);
        Attempt level("vvvvvvv\n.......\n0000...\n.......", {.steps = 9}, [](FieldData& data) { data.goal1 = {10, 9}; });
        level.At(0, 1)->DestroyChip(true);
        for (float time = 0; time < 3; time += 1 / framesPerSecond) level.Frame(1 / framesPerSecond);
        CHECK(level.witness.heard == "chain of 4 ");
    }
}

TEST_CASE("a bomb of a later move is no part of a chain, though as many moves are left again") {
    Attempt level("vvvvvvv\n.0...0.\n.......\n.......", {.steps = 9}, [](FieldData& data) { data.goal1 = {10, 9}; });
    level.At(1, 2)->DestroyChip(true);
    level.Rest();
    level.logic->ApplyGoods(ExtraMoves{1});
    level.Frame();
    SessionAssistant::SetMovesCount(level.Moves() - 1);
    level.At(5, 2)->DestroyChip(true);
    level.Rest();
    CHECK(level.witness.heard == "first move ");
}

TEST_CASE("two bombs that are swapped into each other are a chain") {
    Attempt level("vvvvvvv\n.....00\nABABABA\nBABABAB", {.steps = 9, .capacity = 99}, [](FieldData& data) { data.goal1 = {10, 9}; });
    BoostManager::CreateInstance(false);
    level.HoldFruit();
    level.Swap(5, 2, Side::Right);
    level.world.RunFor(2);
    CHECK(level.witness.heard == "first move chain of 2 ");
    CHECK(level.logic->EnergyFillAmount() == 2 + 3);
}

TEST_CASE("who has no energy bar yet gets no rainbow from it, and waits for nothing") {
    for (int level : {5, 30}) {
        CAPTURE(level);
        LevelScreens screens;
        screens.Game().GetProgress().Match3Level = level;
        LevelLogic& logic = *SessionAssistant::logic.Get();
        logic.CollectEnergy(9, FieldAssistant::main->allSlots.front()->object);
        screens.world.RunFor(1.5f);
        CHECK((logic.EnergyFillAmount() > 0) == (level == 30));
        CHECK(SessionAssistant::main->CanIFinish() == (level == 5));
    }
}

TEST_CASE("a full bottle empties also when the board has no place for its rainbow") {
    Attempt level("ABCD\nBCDA", {.steps = 9, .capacity = 2}, [](FieldData& data) { data.goal1 = {10, 9}; });
    for (auto& slot : level.field->allSlots) slot->locked = true;
    int timesFull = 0;
    level.logic->object->Get<EnergyBottle>()->OnBottleFill.Add([&](EnergyBottle*) { ++timesFull; });
    level.logic->CollectEnergy(2, level.Cell(0, 0)->object);
    level.world.RunFor(5);
    CHECK(timesFull == 1);
    CHECK(level.logic->EnergyFillAmount() == 0);
    CHECK(CountRainbows(level) == 0);
    CHECK(level.session->CanIFinish());
}
