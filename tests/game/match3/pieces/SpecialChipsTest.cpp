/*
 * Plays single special pieces through short series of hits and checks whether they survive, what
 * they count towards a goal and what they leave in their cells. Corner does this for pieces that
 * need one cell only, with hits written as a string; the later cases build boards of their own,
 * where neighbours, baskets, crates or spent moves matter. Hits are grouped by events, so a test
 * has to start a new event wherever the next hit should be a separate one.
 */
#include "game/match3/pieces/ice/IceAbility.h"
#include "game/match3/pieces/winter/Snowflake.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

namespace {

// One piece in the corner of a board that can be played; hits come one event after the other.
struct Corner : Level {
    // Rows are written from the top down while y counts from the bottom, so the 'x' that begins
    // the first of three rows is the cell (0, 2).
    explicit Corner(const CellData& piece) : Level("xCCA\nABAC\nBABA", {With('x', piece)}), chip(At(0, 2)) { HoldFruit(); }
    // 'b': a blast; 'm': a match in its cell; a digit: one of that fruit beside it; '=': the next hit is in the same event.
    void Hit(const char* hits) {
        // The '=' clears this for one hit only. In "b=b1" the two blasts share an event and the
        // match beside the piece gets a new one, so three hits make two events.
        bool isNew = true;
        for (; *hits; ++hits) {
            if (*hits == '=') {
                isNew = false;
                continue;
            }
            if (std::exchange(isNew, true)) {
                // What the last hit started has to end before the next event begins, or the two
                // would overlap.
                Rest();
                NextEvent();
            }
            if (*hits == 'b') Cell(0, 2)->ProcessExplode(Interact::Explosion::Fire);
            else if (*hits == 'm') Cell(0, 2)->ProcessMatch(true, true, true);
            else chip->OnMatchNear(*hits - '0');
        }
        Rest();
    }
    // Turns false when the chip is destroyed, which is how the tests see that a piece is gone.
    Ref<Chip> chip;
};

}   // namespace

TEST_CASE("special chips take the hits that they know, and count once") {
    const std::vector<RiddleBoxItems> bombs{{Constants::Bomb_R0, 1}};
    struct Row {
        const char* what;
        CellData cell;
        const char* hits;
        // Whether the chip is still there after the last hit has come to rest.
        bool stays;
        // Units collected towards the goal for this piece; a piece can go without counting, as the
        // empty toy box does.
        int counted;
    };
    // Rows that look alike differ in one point. A toy box goes with one hit more than its power
    // level: level 0 with one, level 1 with two events, while level 2 survives two. The heart box
    // of 3 loses two layers to the blasts in "b=bb1", and then the match beside it is enough, but
    // in "111b1" too much stone is left for that. The flower ignores the blast in "bm=m" and
    // counts 1, for with two changes it would be gone, as in "mm".
    const Row rows[] = {
        {"a ball waits for its fruit", {.id = Constants::ColorBall, .colorBallColor = 2}, "3", true, 0},
        {"a ball, its fruit", {.id = Constants::ColorBall, .colorBallColor = 2}, "2=b", false, 1},
        {"a turquoise ball, a blast", {.id = Constants::ColorBall, .colorBallColor = 10}, "b", false, 1},
        {"an egg waits for its fruit", {.id = Constants::EasterEgg, .fruit = 4}, "0", true, 0},
        {"an egg, its fruit", {.id = Constants::EasterEgg, .fruit = 4}, "4", false, 1},
        {"a snowflake, any fruit", {.id = Constants::Snowflake}, "1=b", false, 1},
        {"a snowflake in a line", {.id = Constants::Snowflake}, "m", false, 1},
        {"a toy box loses a layer with each event", {.id = Constants::ToyBox, .toyInside = true, .toyBoxPowerLevel = 1}, "b=b1", false, 1},
        {"a toy box of two layers", {.id = Constants::ToyBox, .toyInside = true, .toyBoxPowerLevel = 2}, "1b", true, 0},
        {"an empty toy box", {.id = Constants::ToyBox, .toyBoxPowerLevel = 0}, "1", false, 0},
        {"stone is deaf to matches", {.id = Constants::HeartBox, .hp = 3}, "111b1", true, 0},
        {"a bare heart is not", {.id = Constants::HeartBox, .hp = 3}, "b=bb1", false, 1},
        {"a flower changes once for each event", {.id = Constants::ColoredItem, .coloredItemTargetColors = "3,4"}, "bm=m", true, 1},
        {"a flower withers after its last colour", {.id = Constants::ColoredItem, .coloredItemTargetColors = "3,4"}, "mm", false, 2},
        {"a riddle box stays", {.id = Constants::RiddleBox, .riddleBoxSpawnCount = 1, .riddleBoxItems = bombs}, "mb1", true, 0},
    };
    for (const Row& row : rows) {
        CAPTURE(row.what);
        Corner level(row.cell);
        REQUIRE(level.chip);
        // The goal of 5 is above the highest count in the table, 2, so it is still open after the
        // last hit.
        level.Want(row.cell.id, 5);
        level.Hit(row.hits);
        CHECK(static_cast<bool>(level.chip) == row.stays);
        CHECK(level.Collected(row.cell.id) == row.counted);
    }
    // No goal is set here: the snowflake has to go even when nobody collects it.
    Corner unwanted({.id = Constants::Snowflake});
    unwanted.Hit("1");
    CHECK_FALSE(unwanted.chip);
}

TEST_CASE("three snowflakes in a row melt") {
    Level level("AsBC\nBAsA\nAsBC", {With('s', {.id = Constants::Snowflake})});
    level.HoldFruit();
    level.Want(Constants::Snowflake, 3);
    // The swap brings the snowflake from (2, 1) to (1, 1), between those at (1, 0) and (1, 2), so
    // the line is a column of three.
    level.Swap(1, 1, Side::Right);
    CHECK(level.IsMet(Constants::Snowflake));
    CHECK_FALSE(level.field->HasCachedItems(typeid(Snowflake)));
}

TEST_CASE("a flower counts in lines as fruit of its colour, and its cell is free when it is gone") {
    Level level("ABCB\nfCAB\nBABA", {With('f', {.id = Constants::ColoredItem, .coloredItemTargetColors = "2"})});
    level.Want(Constants::ColoredItem, 1);
    // The flower closes its cell to gravity while it stands, so the cell has to be opened again
    // when it goes.
    CHECK_FALSE(level.Cell(0, 1)->gravity);
    // The C from (2, 2) comes down to (2, 1) beside the C at (1, 1). With the flower at (0, 1),
    // which wants colour 2, that makes three in the row.
    level.Swap(2, 1, Side::Top);
    CHECK(level.IsMet(Constants::ColoredItem));
    CHECK(level.Cell(0, 1)->gravity);
    CHECK_FALSE(level.Cell(0, 1)->locked);
}

TEST_CASE("a mushroom in ice waits in its basket until somebody breaks the ice") {
    Level level("CCAB\nAxAC\nBcBA", {With('c', {.collector = true, .fruit = 0}), With('x', {.id = Constants::IceMushroom})});
    level.HoldFruit();
    level.Want(Constants::IceMushroom, 1);
    Ref<Chip> mushroom = level.At(1, 1);
    level.Cell(1, 1)->ProcessExplode(Interact::Explosion::Fire);
    // The basket moves from the cell below into the mushroom's own cell, so from here on the ice
    // alone keeps the mushroom from being collected.
    level.Cell(1, 1)->SetCollector(level.Cell(1, 0)->GetCollector());
    level.Rest();
    REQUIRE(mushroom);
    CHECK(mushroom->GetAbility<IceAbility>()->Power == 2);
    for (int event : {1, 2}) {
        CAPTURE(event);
        // The mushroom must still be there before the second hit, so the ice of power 2 takes two
        // events and not one.
        CHECK(mushroom);
        level.NextEvent();
        mushroom->OnMatchNear(0);
        level.Rest();
    }
    CHECK_FALSE(mushroom);
    CHECK(level.IsMet(Constants::IceMushroom));
}

TEST_CASE("a riddle box lets some hits pass, and then throws things of one kind") {
    for (int room : {2, 40}) {   // when the board has no room for more, it throws less
        CAPTURE(room);
        Level level("ACABAC\nBAxACB\nACABAC",
                    {With('x', {.id = Constants::RiddleBox, .riddleBoxSpawnMoves = 2, .riddleBoxSpawnCount = 3, .riddleBoxItems = {{Constants::Bomb_R1, 1}, {Constants::Rainbow, 1}, {Constants::Nut, 1}}})});
        level.HoldFruit();
        int left = room;
        // The first fruits, as many as there is room for, stay open to replacement and the others
        // are locked. With room 2 the third fruit finds 0 left and is locked; with 40 the
        // seventeen fruits on the board never use it up.
        for (auto& chip : level.field->allChips)
            if (chip->id < 6 && left-- <= 0) chip->SetLockReplace(true);
        // Counts what was thrown by its kind. Ids below 6 are plain fruit, and the box itself is
        // left out.
        auto thrown = [&] {
            std::map<int, int> kinds;
            for (auto& slot : level.field->allSlots)
                if (Chip* chip = slot->GetChip(); chip && chip->id >= 6 && chip->id != Constants::RiddleBox) ++kinds[chip->id];
            return kinds;
        };
        level.NextEvent();
        level.At(2, 1)->OnMatchNear(0);
        level.At(2, 1)->OnExplode(Interact::Explosion::Fire);
        level.Rest();
        CHECK(thrown().empty());
        // No new event is started for this third hit, and the box must throw all the same: it let
        // two hits pass, not two events.
        level.At(2, 1)->OnMatchNear(0);
        level.Rest();
        REQUIRE(thrown().size() == 1);
        // That is 2 of the 3 things when only two fruits may be replaced, and all 3 when there is
        // room enough.
        CHECK(thrown().begin()->second == std::min(room, 3));
    }
}

TEST_CASE("an ice bomb counts the moves, freezes its surroundings once, and can be broken before") {
    struct Row {
        int moves;
        int hits;
        int ice;
        bool stays;
    };
    // With a delay of 2, one move does nothing and the second freezes; four moves still give 4
    // frozen chips and not more. Moves that are gained do not count. With 2 hit points one hit
    // leaves the bomb alive, and two remove it without any ice. The 4 are its own cell and those
    // to the left, above and below, since the stone stands on the right.
    for (auto [moves, hits, ice, stays] : {Row{1, 0, 0, true}, {2, 0, 4, false}, {4, 0, 4, false}, {-5, 0, 0, true}, {1, 1, 0, true}, {1, 2, 0, false}}) {
        CAPTURE(moves);
        CAPTURE(hits);
        Level level("ACABAC\nBAxSCB\nACeBAC", {With('x', {.id = Constants::IceBomb, .hp = 2, .IceBombMoveDelay = 2}), With('e', {.mud = 1}), With('S', {.blockFull = true, .boxLevel = 1, .rock = true})});
        level.HoldFruit();
        Ref<Chip> bomb = level.At(2, 1);
        for (int move = 0; move < std::abs(moves); ++move) SessionAssistant::SetMovesCount(level.Moves() + (moves < 0 ? 1 : -1));   // at once
        for (int hit = 0; hit < hits; ++hit) {
            bomb->OnExplode(Interact::Explosion::Fire);
            bomb->OnExplode(Interact::Explosion::Fire);   // too soon after the other
            // The wait lets the next hit count. The second blast of each pair has no such pause
            // before it and must be ignored, or one hit would already remove the bomb.
            level.world.RunFor(0.15f);
        }
        level.Rest();
        CHECK(static_cast<bool>(bomb) == stays);
        int frozen = 0;
        for (auto& slot : level.field->allSlots)
            if (Chip* chip = slot->GetChip()) frozen += chip->GetAbility<IceAbility>() != nullptr;
        CHECK(frozen == ice);   // the bomb's own cell and the earth, too, but not the stone
        if (ice > 0) {          // matches beside it break the ice where nothing lies
            for (int hit : {1, 2}) {
                // The ice in the bomb's cell has to outlast the first match and go with the
                // second.
                CHECK(level.At(2, 1));
                level.NextEvent();
                level.Cell(2, 1)->OnMatchNear(hit);
            }
            CHECK_FALSE(level.At(2, 1));
        }
        CHECK(level.session->CanIFinish());
    }
}

TEST_CASE("an ice bomb does not tick in its crate") {
    Level level("ACABAC\nBAxACB\nACABAC", {With('x', {.id = Constants::IceBomb, .blockFull = true, .boxLevel = 1, .IceBombMoveDelay = 2})});
    level.HoldFruit();
    auto spend = [&] {
        SessionAssistant::SetMovesCount(level.Moves() - 1);
        level.Rest();
    };
    // Three moves are more than the delay of 2, so a bomb that ticked in its crate would be
    // finished before the blast opens it.
    for (int move : {1, 2, 3}) spend(), (void)move;
    level.NextEvent();
    level.Cell(2, 1)->ProcessExplode(Interact::Explosion::Fire);
    level.Rest();
    Ref<Chip> bomb = level.At(2, 1);
    REQUIRE(bomb);
    CHECK(bomb->id == Constants::IceBomb);
    // The count starts from the full delay after the crate is gone: the bomb outlasts this move
    // and freezes at the next.
    spend();
    CHECK(bomb);
    spend();
    CHECK_FALSE(bomb);
    CHECK(level.At(2, 1)->GetAbility<IceAbility>());
}

TEST_CASE("a level that asks for the impossible is told of it, and played without") {
    for (const CellData& cell : {CellData{.id = Constants::RiddleBox}, {.id = Constants::ColoredItem, .coloredItemTargetColors = "2,,4"}, {.id = Constants::ColorBall}, {.id = Constants::EasterEgg, .fruit = 7}}) {
        CAPTURE(cell.id);
        // The log must be there before the board is built, because the complaint comes during
        // building; it names the cell as x,y.
        LogBook log;
        Corner level(cell);
        CHECK(log.Take().find("0,2: ") != std::string::npos);
        CHECK_FALSE(level.chip);
        CHECK_FALSE(level.Cell(0, 2)->locked);
    }
}
