#include <algorithm>

#include "game/match3/pieces/bottles/Bottle.h"
#include "game/match3/pieces/bottles/ColorBottle.h"
#include "game/match3/pieces/drill/BidirectionalDrill.h"
#include "game/match3/pieces/lawnmower/Lawnmower.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

namespace {

// A fruit that was matched flies to whoever wants it; false when nobody does.
bool Collect(Level& level, int fruit) {
    const bool taken = CollectItemData::Report(fruit, *level.Cell(0, 0)->object, "SimpleChipCollectEffect_0");
    level.Rest();
    return taken;
}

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
    level.Cell(1, 2)->ProcessExplode(Interact::Explosion::Fire);
    level.Cell(0, 2)->ProcessMatchNear(2);
    CHECK(bottle->level == 1);
    CHECK_FALSE(Collect(level, 4));   // its turn comes later
    CHECK(Collect(level, 2));
    CHECK(colour->TargetColor == 2);
    CHECK(Collect(level, 2));
    CHECK(colour->TargetColor == 4);
    CHECK_FALSE(level.IsMet(Constants::ColorBottle));
    CHECK(Collect(level, 4));
    CHECK(Collect(level, 4));
    CHECK(level.IsMet(Constants::ColorBottle));
    CHECK_FALSE(bottle);
    CHECK(watcher->left == level.Cell(1, 2));
    CHECK(level.field->field->blocks(1, 2) == 0);
    CHECK(level.Cell(1, 2)->gravity);
    Match3Engine::Core::EventSystem::EventManager::RemoveHandler(watcher.get());
}

TEST_CASE("a bottle that wants what cannot be is left out") {
    for (const char* colours : {"", "1,", "1,x", "99"}) {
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

TEST_CASE("two flowerbeds that throw together take different cells") {
    Level level("GGDGoDGEGoGD", {With('o', {.isFruitBox = true, .fruit = 2})});
    for (int blow = 0; blow < 3; ++blow)
        for (int x : {4, 9}) level.Cell(x, 0)->ProcessExplode(Interact::Explosion::Fire);
    level.world.RunFor(4);
    CHECK(level.Rows() == "GGCGoCGCGoGC");
}

TEST_CASE("a drill that has eaten enough clears its line to both sides, up to what does not give way") {
    struct Row {
        const char* rows;
        MoveDirection direction;
        const char* after;
    };
    for (auto [rows, direction, after] : {Row{"BCwoABCSD\nGGAGGAGGA", MoveDirection::Left, "BC-----SD\nGGAGGAGGA"},
                                          Row{"BCSoSBCBC\nGGAGGAGGA", MoveDirection::Right, "BCS-SBCBC\nGGAGGAGGA"},
                                          Row{"B GGA\no AAG\nA GGA", MoveDirection::Up, "- GGA\n- AAG\n- GGA"}}) {
        CAPTURE(rows);
        Level level(rows, {With('o', {.fruit = Constants::BidirectionalDrill, .lawnmowerDirection = static_cast<int>(direction), .lawnmowerBottleCount = 2, .lawnmowerTargetColor = 3}),
                           With('w', {.fruit = 0, .borderLeft = true}), With('S', {.blockFull = true, .boxLevel = 1, .rock = true})});
        level.HoldFruit();
        const auto drills = level.field->GetCachedItems<BidirectionalDrill>();
        REQUIRE(drills.size() == 1);
        Ref<BidirectionalDrill> drill = drills[0];
        drill->slot->ProcessExplode(Interact::Explosion::Fire);
        CHECK_FALSE(Collect(level, 2));
        CHECK(Collect(level, 3));
        CHECK(drill);
        CHECK(Collect(level, 3));
        CHECK_FALSE(drill);
        CHECK(level.Rows() == after);
    }
}

TEST_CASE("a mower that has eaten enough mows its way to the next obstacle, and ends there with a bang") {
    struct Row {
        MoveDirection direction;
        float speed;
        const char* after;
    };
    for (auto [direction, speed, after] : {Row{MoveDirection::Left, 10, "B------SB"},
                                           Row{MoveDirection::Right, 0, "B-BCA--SB"}}) {   // nowhere to go, and a speed that cannot be
        CAPTURE(after);
        LogBook log;
        Level level(
            "BwBCABoSB\n"
            "         \n"
            "GGAGGAGGA",
            {With('o', {.id = Constants::Lawnmower, .lawnmowerDirection = static_cast<int>(direction), .lawnmowerBottleCount = 2, .lawnmowerTargetColor = 3, .lawnmowerSpeed = speed}),
             With('w', {.water = true}), With('S', {.blockFull = true, .boxLevel = 2, .rock = true})});
        CHECK((log.text.find("cannot drive") != std::string::npos) == (speed == 0));
        level.HoldFruit();
        level.Want(Constants::Lawnmower, 1);
        Ref<Chip> mower = level.At(6, 2);
        level.Cell(6, 2)->ProcessExplode(Interact::Explosion::Fire);
        CHECK(Collect(level, 3));
        CHECK(mower);
        CHECK_FALSE(level.IsMet(Constants::Lawnmower));
        CHECK(Collect(level, 3));
        level.Rest();   // it starts a moment later
        CHECK_FALSE(mower);
        CHECK(level.IsMet(Constants::Lawnmower));
        CHECK(level.Rows().substr(0, 9) == after);
    }
}

TEST_CASE("what bursts or drives off spares nothing that the match before it has hit") {
    struct Row {
        const char* name;
        CellData machine;
        const char* after;
    };
    for (auto& [name, machine, after] : {Row{"pumpkin", {.id = Constants::Pumpkin, .width = 1, .height = 1, .pumpkinCapacity = 1}, "-B-"},
                                         Row{"mower", {.id = Constants::Lawnmower, .lawnmowerDirection = 3, .lawnmowerBottleCount = 1, .lawnmowerTargetColor = 3, .lawnmowerSpeed = 5}, "---"},
                                         Row{"drill", {.fruit = Constants::BidirectionalDrill, .lawnmowerDirection = 3, .lawnmowerBottleCount = 1, .lawnmowerTargetColor = 3}, "-B-"}}) {
        CAPTURE(name);
        Level level("ocA", {With('o', machine), With('c', {.fruit = 1, .blockFull = true, .boxLevel = 2})});
        level.HoldFruit();
        level.NextEvent();
        for (int x : {0, 1}) level.Cell(x, 0)->ProcessExplode(Interact::Explosion::Fire);
        Collect(level, 3);
        level.Rest();
        CHECK(level.Rows() == after);
    }
}

TEST_CASE("a mower that has eaten enough on its way down lands before it drives off") {
    Level level("oAB\nCAB\nCBA\nDAB\nDBA\nEAB",
                {With('o', {.id = Constants::Lawnmower, .lawnmowerDirection = 3, .lawnmowerBottleCount = 1, .lawnmowerTargetColor = 3, .lawnmowerSpeed = 5})});
    Ref<Lawnmower> mower = level.field->GetCachedItems<Lawnmower>().at(0);
    CollectItemData::Report(3, *level.Cell(2, 0)->object, "SimpleChipCollectEffect_3");
    level.world.RunFor(0.45f);
    for (int y = 0; y < 5; ++y) level.Clear(0, y);
    while (!mower->Activated()) level.Frame();
    CHECK(mower->move);
    while (!mower->IsDestroing()) level.Frame();
    CHECK(mower->RestsInItsCell());
}
