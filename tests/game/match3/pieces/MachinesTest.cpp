#include <algorithm>

#include "game/match3/pieces/bottles/Bottle.h"
#include "game/match3/pieces/bottles/ColorBottle.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

namespace {

struct BottleWatcher : IColorBottleDestroyHandler {
    Slot* left = nullptr;
    void OnBottleDestroy(Slot* slot) override { left = slot; }
};

}   // namespace

TEST_CASE("a colour bottle drinks one colour after another, and counts each time it is full") {
    Level level("AoA\nCCA\nBAC", {With('o', {.fruit = Constants::ColorBottle, .bottleCapacity = 2, .bottleTargetColors = "2,4"})});
    level.HoldFruit();
    level.Want(Constants::ColorBottle, 2);
    auto watcher = std::make_shared<BottleWatcher>();
    Match3Engine::Core::EventSystem::EventManager::AddHandler(watcher.get());
    Ref<Block> bottle = level.Cell(1, 2)->GetBlock();
    auto* colour = dynamic_cast<ColorBottle*>(bottle.Get());
    REQUIRE(colour);
    auto collect = [&](int fruit) {
        bool taken = CollectItemData::Report(fruit, *level.Cell(0, 0)->object, "SimpleChipCollectEffect_0");
        level.Rest();
        return taken;
    };
    level.Cell(1, 2)->ProcessExplode(Interact::Explosion::Fire);
    level.Cell(0, 2)->ProcessMatchNear(2);
    CHECK(bottle->level == 1);
    CHECK_FALSE(collect(4));   // its turn comes later
    CHECK(collect(2));
    CHECK(colour->TargetColor == 2);
    CHECK(collect(2));
    CHECK(colour->TargetColor == 4);
    CHECK_FALSE(level.IsMet(Constants::ColorBottle));
    CHECK(collect(4));
    CHECK(collect(4));
    CHECK(level.IsMet(Constants::ColorBottle));
    CHECK_FALSE(bottle);
    CHECK(watcher->left == level.Cell(1, 2));
    CHECK(level.field->field->blocks(1, 2) == 0);
    CHECK(level.Cell(1, 2)->gravity);
    Match3Engine::Core::EventSystem::EventManager::RemoveHandler(watcher.get());
}

TEST_CASE("a bottle that wants what cannot be is left out") {
    for (const char* colours : {"", "1,,2", "1,x", "99"}) {
        CAPTURE(colours);
        LogBook log;
        Level level("AoA\nCCA\nBAC", {With('o', {.fruit = Constants::ColorBottle, .bottleCapacity = 2, .bottleTargetColors = colours})});
        CHECK_FALSE(level.Cell(1, 2)->GetBlock());
        CHECK(log.text.find("a bottle cannot want these colours") != std::string::npos);
    }
}

TEST_CASE("a plain bottle gives a berry an event, and makes room after the last one") {
    Level level("A.A\nCCA\nBAC");
    level.HoldFruit();
    level.Want(Constants::Ladybug, 2);
    Block* bottle = level.field->AddBlock("Bottle", *level.Cell(1, 2));
    REQUIRE(bottle);
    bottle->level = 2;
    for (int event : {1, 2}) {
        CHECK_FALSE(level.IsMet(Constants::Ladybug));
        CHECK(level.Cell(1, 2)->GetBlock());
        level.NextEvent();
        level.Cell(1, 2)->ProcessExplode(Interact::Explosion::Fire);
        level.Cell(0, 2)->ProcessMatchNear(event);
    }
    CHECK(level.IsMet(Constants::Ladybug));
    CHECK_FALSE(level.Cell(1, 2)->GetBlock());
}

TEST_CASE("a flowerbed throws its fruit where nobody misses what was there, and ties itself up again") {
    struct Row {
        const char* rows;
        int fruit;
        char thrown;
        int count;
    };
    for (auto [rows, fruit, thrown, count] : {Row{"GGDGo0bE", 2, 'C', 2},   // goals, bombs and tied fruit stay
                                              Row{"GGDGoDGEGDGEGD", -1, 'A', 5}}) {
        CAPTURE(rows);
        Level level(rows, {With('o', {.isFruitBox = true, .fruit = fruit}), With('b', {.fruit = 3, .locks = 1})});
        Ref<Block> bed = level.Cell(4, 0)->GetBlock();
        REQUIRE(bed);
        level.Cell(3, 0)->ProcessMatchNear(0);
        level.Cell(4, 0)->ProcessExplode(Interact::Explosion::Fire);
        CHECK(bed->level == 1);   // both count, though it is one event
        level.Cell(4, 0)->ProcessExplode(Interact::Explosion::Fire);
        level.Cell(4, 0)->ProcessExplode(Interact::Explosion::Fire);
        CHECK(bed->level == 0);
        level.world.RunFor(1);
        level.Cell(4, 0)->ProcessExplode(Interact::Explosion::Fire);   // it is busy
        level.world.RunFor(3);
        CHECK(std::ranges::count(level.Rows(), thrown) == count);
        CHECK(bed->level == 3);
        CHECK(level.Cell(4, 0)->GetBlock() == bed);
        CHECK_FALSE(level.Cell(2, 0)->locked);
    }
}
