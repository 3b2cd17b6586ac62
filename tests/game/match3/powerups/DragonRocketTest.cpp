/*
 * Follows a dragon from the choice of its target to the end of its flight. The first cases ask
 * DragonTargetFinder directly which cells suit a goal. The next ones set off dragons on a board,
 * where the goals of the level decide whether a dragon flies or bursts on the spot. The rest
 * covers how dragons come onto the board, and the time and angle of the flight alone.
 */
#include <set>

#include "engine/animation/ClipPlayer.h"
#include "game/match3/powerups/dragon/DragonRocket.h"
#include "game/match3/powerups/dragon/DragonRocketFly.h"
#include "game/match3/powerups/dragon/DragonRocketMiniLogic.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;
using Cells = std::set<std::pair<int, int>>;

// Collects up to count cells for the goal; the cells in others are those already taken by other
// dragons, none by default.
static std::vector<Slot*> Find(int goal, int count, const DragonTargetFinder::Aims& others = {}) {
    std::vector<Slot*> found;
    DragonTargetFinder::Get(found, goal, count, others);
    return found;
}

TEST_CASE("a dragon looks for what each goal needs") {
    constexpr int kRight = static_cast<int>(Side::Right);
    struct Row {
        int goal;
        const char* rows;
        CellData piece;   // on every 'x'
        Cells cells;
    };
    // The cell to hit is not always that of the piece. Juice and the hat need the cell below them
    // cleared, the panther the one ahead of it, here to the right, and the bottle a fruit of its
    // first colour, 2, which is the C at (0, 0). The other goals here name the cells of the pieces
    // themselves.
    for (const Row& row : {Row{Constants::Apple, "ABA\nCBA", {}, {{1, 0}, {1, 1}}},
                           Row{Constants::Nut, "AxA\nCBx", {.id = Constants::GsChipType::Acorn}, {{1, 1}, {2, 0}}},
                           Row{Constants::Jam, "AxA\nxBA", {.id = Constants::GsChipType::Juice}, {{1, 0}}},   // the other is down
                           Row{Constants::SantaHat, "xBA\nCBA", {.id = Constants::SantaHat}, {{0, 0}}},
                           Row{Constants::Ground, "ABx\nCBA", {.mud = 2}, {{2, 1}}},
                           Row{Constants::Ladybug, "ABx\nCBA", {.ladyBug = 2}, {{2, 1}}},
                           Row{Constants::Honey, "AxA\nCBA", {.yogurt = 1}, {{1, 1}}},
                           Row{Constants::Grass, "AxA\nCBx", {.leaf = 1}, {{1, 1}, {2, 0}}},
                           Row{Constants::Bomb_R2, "x0A\nC1A", {.bombPower = 3}, {{0, 1}}},
                           Row{Constants::Rainbow, "AxA\nCBA", {.bombPower = 5}, {{1, 1}}},
                           Row{Constants::Block, "AxA\nCBA", {.fruit = 1, .blockFull = true, .boxLevel = 2}, {{1, 1}}},
                           Row{Constants::Stone, "AxA\nCBA", {.blockFull = true, .boxLevel = 2, .rock = true}, {{1, 1}}},
                           Row{Constants::ColorBottle, "AxA\nCBA", {.fruit = Constants::ColorBottle, .bottleCapacity = 2, .bottleTargetColors = "2,0"}, {{0, 0}}},
                           Row{Constants::EasterEgg, "AxA\nCBA", {.id = Constants::EasterEgg, .fruit = 1}, {{1, 1}}},
                           Row{Constants::Panther, "AxB\nCBA", {.id = Constants::Panther, .MoveDirection = kRight}, {{2, 1}}}}) {
        CAPTURE(row.goal);
        Level level(row.rows, {With('x', row.piece), With('0', {.bombPower = 1}), With('1', {.bombPower = 2})});
        Cells found;
        for (const Slot* cell : Find(row.goal, static_cast<int>(row.cells.size()))) found.emplace(cell->x, cell->y);
        CHECK(found == row.cells);
        // One more target is asked for than the goal has cells, so the list has to be filled up
        // from the rest of the board.
        CHECK(Find(row.goal, static_cast<int>(row.cells.size()) + 1).size() == row.cells.size() + 1);   // and any fruit
    }
}

TEST_CASE("goals without pieces on the board take any fruit, those that no blast helps take none, and a taken cell comes last") {
    Level level("ABBA\nCABC");
    for (int goal : {static_cast<int>(Constants::Lizard), static_cast<int>(Constants::OneLevelLock), static_cast<int>(Constants::Null)}) CHECK(Find(goal, 1).size() == 1);
    for (int goal : {static_cast<int>(Constants::Firework), static_cast<int>(Constants::PhotoPart)}) CHECK(Find(goal, 1).empty());

    DragonTargetFinder::Aims others;
    // The two C of this board are at (0, 0) and (3, 0), so with the first one taken only x 3 is
    // right.
    others.Ban(level.Cell(0, 0));
    // Twenty tries, so that a pick that is right only by luck does not pass.
    for (int i = 0; i < 20; ++i) CHECK(Find(Constants::Bilberry, 1, others).front()->x == 3);
    others.Ban(level.Cell(3, 0));
    // With both taken the finder still gives one of them: a ban puts a cell last but does not rule
    // it out.
    CHECK(Find(Constants::Bilberry, 1, others).front()->GetChip()->id == Constants::Bilberry);
    level.At(0, 0)->DestroyChip(true);
    CHECK(Find(Constants::Bilberry, 1, others).front()->x == 3);   // the other one is going
}

TEST_CASE("a dragon in a line flies to the first open goal that it can help, once, and frees its cell on the way") {
    LogBook log;   // no panel for the goals
    Level level(
        "DCDCD\n"
        "CAxCD\n"
        "ADCAs",
        {With('x', {.id = Constants::DragonRocket, .fruit = 0}), With('s', {.blockFull = true, .boxLevel = 1, .rock = true})}, 6, [](FieldData& data) {
            data.goal1 = {.colorId = Constants::Stone, .count = 1};
            data.goal3 = {.colorId = Constants::Firework, .count = 1};   // asked first
        });
    level.HoldFruit();
    Ref<DragonRocket> dragon = dynamic_cast<DragonRocket*>(level.At(2, 1));
    REQUIRE(dragon);
    CHECK(dragon->id == 0);
    const int events = level.Events();
    level.Cell(2, 1)->ProcessMatch(false, true, false);
    // The match has already set the dragon off; this blast must not start it again, hence one new
    // event and not two.
    dragon->OnExplode(Interact::Explosion::Fire);
    CHECK(level.Events() == events + 1);
    // After 0.4 seconds the dragon still stands in its cell and counts as matching. By 0.9 it has
    // left the cell, and the flight counts as processing instead, so the session still knows that
    // something is going on.
    level.world.RunFor(0.4f);
    CHECK(level.At(2, 1));
    CHECK(level.session->matching == 1);
    level.world.RunFor(0.5f);
    CHECK_FALSE(level.At(2, 1));
    CHECK(level.session->matching == 0);
    CHECK(level.session->processing == 1);
    // The stone stays until the dragon arrives, not merely until it starts.
    CHECK(level.Cell(4, 0)->GetBlock());
    level.Rest();
    CHECK_FALSE(level.Cell(4, 0)->GetBlock());
    level.world.RunFor(1);
    CHECK_FALSE(dragon);
}

TEST_CASE("a dragon that finds nothing goes off where it stands") {
    LogBook log;
    Level level("DCD\nCxC\nDCD", {With('x', {.id = Constants::DragonRocket, .fruit = 0})}, 6,
                [](FieldData& data) { data.goal1 = {.colorId = Constants::Firework, .count = 1}; });
    level.HoldFruit();
    level.At(1, 1)->OnMatch();
    level.Rest();
    // Without a target the dragon clears its own cell and the four straight neighbours, the same
    // shape as a bomb of radius 0.
    CHECK(level.Rows() == "D-D\n---\nD-D");
}

TEST_CASE("a line of four with a dragon still leaves a bomb") {
    Level level(
        "BDAEBCDCDCF\n"
        "AxDACDCDCDC\n"
        "DBCEBCDCDCF",
        {With('x', {.id = Constants::DragonRocket, .fruit = 0})}, 6,
        [](FieldData& data) { data.goal1 = {.colorId = 5, .count = 2}; });   // far away, where the dragon goes off
    level.HoldFruit();
    // The A from (2, 2) comes down to (2, 1). With the dragon of fruit 0 at (1, 1) the row then
    // has A at 0, 2 and 3, which makes a line of four.
    level.Swap(2, 2, Side::Bottom);
    CHECK(level.Rows().find('0') != std::string::npos);
}

TEST_CASE("no dragon or firework stands beside its fruit when a level begins") {
    Level level(".x.x.x.\nf.f.f.f\n.x.f.x.\nf.x.f.x",
                {With('x', {.id = Constants::DragonRocket, .fruit = 0}), With('f', {.id = Constants::GsChipType::Firework, .cornColor = 1})}, 4);
    // A dragon or firework has the id of its fruit, so comparing ids with the four straight
    // neighbours is enough. Only plain fruits are taken as the starting point.
    for (auto& slot : level.field->allSlots)
        if (const Chip* chip = slot->GetChip(); chip->chipType == Chip::BERRY_CHIP_TYPE)
            for (Side side : Utils::straightSides)
                if (const Slot* near = slot->GetNearSlot(side)) CHECK(near->GetChip()->id != chip->id);
}

TEST_CASE("dragons come in while the level wants more, and those that stand there count") {
    Level level("xBx\nCCA\nBAC", {With('x', {.id = Constants::DragonRocket, .fruit = 3})}, 6,
                [](FieldData& data) { data.collectibleItems = {{.id = Constants::DragonRocket, .chance = 10, .maxOnField = 2, .total = 9}}; });
    // Two dragons stand on the board and maxOnField is 2, so no more may come in until one of them
    // is gone.
    CHECK_FALSE(ChipSet::HasChip(Constants::DragonRocket));
    DestroyNow(level.At(0, 2)->object);
    level.Frame();
    CHECK(ChipSet::HasChip(Constants::DragonRocket));
}

TEST_CASE("a dragon's way takes one to three seconds, and turns towards its target") {
    Level level("AB");
    struct Row {
        Vec3 target;
        float seconds;
    };
    // The times fit ten units a second, held between 1 and 3 seconds: 20 units take 2, but 2 units
    // still take 1, and 50 take 3 and not 5.
    for (auto& [target, seconds] : {Row{{0, 10, 0}, 1}, {{2, 0, 0}, 1}, {{-20, 0, 0}, 2}, {{0, -50, 0}, 3}}) {
        auto* dragon = ContentAssistant::main->GetItem<DragonRocketFly>(Constants::DRAGON_ROCKET_FLY_EFFECT, Vec3{});
        const float launch = dragon->_animationController->Play(Constants::DRAGON_ROCKET_ACTIVATE_ANIM);
        CHECK(launch > 0);
        const float flight = dragon->FlyTo(target, 1, 1);
        // The time that FlyTo returns includes the launch animation, so it is longer than the way
        // alone.
        CHECK(flight == doctest::Approx(launch + seconds));
        // The dragon removes itself after the flight, so the test watches it through a Ref that
        // turns false and not through the plain pointer.
        Ref<SceneObject> flying = dragon->object;
        level.world.RunFor(flight - 0.02f);
        CHECK(Distance(flying->Position(), target) < 2);
        level.world.RunFor(1);
        CHECK_FALSE(flying);
    }
    // The angle has a sign, positive against the clock, and does not depend on the lengths of the
    // vectors. Straight back is 180 and not -180.
    CHECK(DragonRocketFly::AngleDir({1, 0, 0}, {0, 2, 0}) == doctest::Approx(90));
    CHECK(DragonRocketFly::AngleDir({1, 0, 0}, {1, -1, 0}) == doctest::Approx(-45));
    CHECK(DragonRocketFly::AngleDir({1, 0, 0}, {-1, 0, 0}) == doctest::Approx(180));
}
