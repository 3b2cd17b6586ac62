/*
 * Plays small boards written as text and compares what is left of them. Each letter, digit or sign
 * is a cell, the top row comes first, and x and y count from 0 at the lower left, so Up raises y.
 * A test builds a Level, swaps through Swap or OnPointerSwap, lets the board come to rest, and
 * then reads Rows, Moves and Events. The tests cover what a swap costs, why it is refused, where
 * bombs appear, swaps that are cut short, and the search for possible moves.
 */
#include "engine/animation/ClipPlayer.h"
#include "game/match3/input/SwapAnswer.h"
#include "tests/game/match3/Level.h"

namespace {

struct Drag {
    int x, y;
    Side side;
};
Drag Right(int x, int y) { return {x, y, Side::Right}; }
Drag Left(int x, int y) { return {x, y, Side::Left}; }
Drag Up(int x, int y) { return {x, y, Side::Top}; }
Drag Down(int x, int y) { return {x, y, Side::Bottom}; }

// W: an orange that a wall parts from its right neighbour.
std::vector<CellSign> WithWall() {
    CellSign sign;
    sign.sign = "W";
    sign.fruit = 0;
    sign.borderRight = true;
    return {sign};
}

}   // namespace

// Events tell the cases apart: 0 when the swap never starts, as at the edge or a wall, 1 when
// fruit goes and comes back, 2 with one line and 3 with two. In "AABA" the A at 3 goes left,
// giving AAAB, so three cells empty and B stays. In "A0B" the bomb lands on cell 0 and clears
// cells 0 and 1. "WBAA" would become BAAA, a line, if the wall did not stand there.
TEST_CASE("a swap that makes a line costs a move; any other goes back for free") {
    struct Row {
        const char *why, *before;
        Drag drag;
        const char* after;
        int moves, events;
    };
    for (const Row& row : {
             Row{"a line where it went", "AABA", Left(3, 0), "---B", 1, 2},
             Row{"a line where its partner went", "AABA", Right(2, 0), "---B", 1, 2},
             Row{"both", "AAB\nBBA", Up(2, 0), "---\n---", 1, 3},
             Row{"no line", "ABC", Right(0, 0), "ABC", 0, 1},
             Row{"into an empty cell, to a line", "AA-A", Left(3, 0), "----", 1, 2},
             Row{"into an empty cell, to none", "AB-C", Left(3, 0), "AB-C", 0, 1},
             Row{"a bomb into an empty cell", "0-ABC", Right(0, 0), "---BC", 1, 2},
             Row{"over the edge", "ABC", Left(0, 0), "ABC", 0, 0},
             Row{"against a wall", "WBAA", Right(0, 0), "ABAA", 0, 0},
             Row{"a fruit with a bomb", "A0B", Right(0, 0), "--B", 1, 2},
             Row{"a rainbow with a fruit", "A*BA", Left(1, 0), "--B-", 1, 1},
             Row{"a rainbow with a rocket", "B*^", Right(1, 0), "B*^", 0, 1},
             Row{"a fruit with a rocket", "BA^", Right(1, 0), "BA^", 0, 1},
             Row{"two bombs", "ABC00CBA", Right(3, 0), "--------", 1, 1},
         }) {
        CAPTURE(row.why);
        Level level(row.before, WithWall());
        // Both counters are read before the swap, since the rows give differences and not totals.
        // Moves count down and events count up, so the two subtractions below run in opposite
        // directions.
        int moves = level.Moves(), events = level.Events();
        level.Swap(row.drag.x, row.drag.y, row.drag.side);
        CHECK(level.Rows() == row.after);
        CHECK(moves - level.Moves() == row.moves);
        CHECK(level.Events() - events == row.events);
        CHECK(level.IsAtRest());
    }
}

// Both swaps begin before a frame has passed, while one move is left, and both make a line: AABA
// becomes AAAB and CCDC becomes CCCD. The second must still be played out without taking the count
// to -1.
TEST_CASE("nobody has less than no moves left, however quick his fingers are") {
    Level level("AABACCDC");
    SessionAssistant::SetMovesCount(1);
    std::string left;
    // Added after the count was set to 1, so that this call is not recorded. A single "0 " then
    // proves that the count changed once.
    SessionAssistant::OnMovesCountWasChanged->Add([&](int, int to) { left += fmt::format("{} ", to); });
    for (int x : {3, 7}) level.Cell(x, 0)->OnPointerSwap(Level::Mode(), Side::Left);
    level.Rest();
    CHECK(level.Rows() == "---B---D");
    CHECK(left == "0 ");
}

TEST_CASE("the board says why a swap comes to nothing, and changes nothing for that") {
    CellSign stone = With('S', {.blockFull = true, .boxLevel = 1, .rock = true});
    struct Row {
        const char* board;
        Drag drag;
        const char* answer;
        // Runs on the finished board before the question is put, for states that the text of a
        // board cannot express; left empty, the board stays as written.
        std::function<void(Level&)> change = {};
    };
    for (const Row& row : {
             Row{"AABA", Left(3, 0), "it can: a line comes of it"},
             Row{"AA-A", Left(3, 0), "it can: a line comes of it"},
             Row{"ABC", Right(0, 0), "no line comes of it"},
             Row{"A0B", Right(0, 0), "it can: a power-up goes off"},
             Row{"B*^", Right(1, 0), "no line comes of it"},
             Row{"ABC", Left(0, 0), "the board ends there, or a wall stands"},
             Row{"WBAA", Right(0, 0), "the board ends there, or a wall stands"},
             Row{"AS", Right(0, 0), "Stone_1x0 closes the cell there"},
             Row{"AB", Right(0, 0), "Chip_1 holds its neighbour", [](Level& level) { level.At(1, 0)->SetLockSwap(true); }},
             Row{"AB", Left(1, 0), "Slot_1x0 closes its cell", [](Level& level) { level.Cell(1, 0)->locked = true; }},
             Row{"AB", Right(0, 0), "nobody plays now", [](Level& level) { level.session->isPlaying = false; }},
         }) {
        CAPTURE(row.board);
        std::vector<CellSign> signs = WithWall();
        signs.push_back(stone);
        Level level(row.board, signs);
        if (row.change) row.change(level);
        // Taken after row.change, so that only what AskSwap itself does could make a difference.
        const int changes = level.session->changes;
        const std::string before = level.Rows();
        // The answer names the obstacle by its object, with its place or its fruit: Stone_1x0
        // stands at 1, 0, and Chip_1 is the B, whose id is 1.
        CHECK(SwapAnswer::AskSwap(*level.At(row.drag.x, row.drag.y), row.drag.side).ToString() == row.answer);
        CHECK(level.session->changes == changes);
        CHECK(level.Rows() == before);
        CHECK_FALSE(level.At(row.drag.x, row.drag.y)->swapping);
    }
}

// Four in a line leave bomb 0, five leave bomb 1. Five may also stand in a corner: in the third
// board the A that goes left to 2, 0 closes a row of three and a column of three that share this
// cell. In the last board both fruits make lines, but only the five A leave a bomb; the three B
// just go.
TEST_CASE("a line of four or more leaves a bomb where the fruit was moved") {
    struct Row {
        const char* before;
        Drag drag;
        const char* after;
    };
    for (const Row& row : {Row{"CCAC\nAABA", Down(2, 1), "CCBC\n--0-"}, Row{"CCACC\nAABAA", Down(2, 1), "CCBCC\n--1--"},
                           Row{"BCAB\nCCAC\nAABA", Left(3, 0), "BC-B\nCC-C\n--1B"},
                           Row{"AABAACC\nBBAEDDE", Up(2, 0), "--1--CC\n---EDDE"}}) {
        CAPTURE(row.before);
        Level level(row.before);
        // Without this the fruit above the gaps would not stay where the expected boards show it,
        // such as the C over the empty cell at 0, 0.
        level.HoldFruit();
        level.Swap(row.drag.x, row.drag.y, row.drag.side);
        CHECK(level.Rows() == row.after);
    }
}

// The four A fill the bottom row and the moved one lies at 2, 0, where the bomb would normally
// appear. As that cell is locked, the bomb comes at 0, 0 instead.
TEST_CASE("fruit that is pinned to its cell stays there, and the bomb takes another one") {
    Level level("CCAC\nAABA");
    level.HoldFruit();
    level.Cell(2, 0)->locked = true;
    level.session->MatchSolution({.count = 4});   // no line runs there
    // The fruits change cells directly here, without a pointer swap, and the next line puts each
    // at the origin of its parent, so that nothing is left to move when the board is put to rest.
    AnimationAssistant::main->SwapTwoItemNow(level.At(2, 1), level.At(2, 0));
    for (int y : {0, 1}) level.At(2, y)->object->SetLocalPosition({});
    level.Rest();
    CHECK(level.Rows() == "CCBC\n0---");
}

// One frame is enough to start the swap, so animate is 1 when the partner disappears. If the count
// were not taken back, the board would never be at rest again.
TEST_CASE("a fruit that loses its partner on the way can be swapped again") {
    Level level("BAC");
    level.Cell(0, 0)->OnPointerSwap(Level::Mode(), Side::Right);
    level.Frame();
    CHECK(level.session->animate == 1);
    CHECK_FALSE(level.session->CanIWait());
    level.Clear(1, 0);
    level.Rest();
    CHECK(level.session->animate == 0);
    CHECK(level.Rows() == "B-C");
    CHECK(level.IsAtRest());
    level.Swap(0, 0, Side::Right);
    // Events are counted from the start of the level: one for the interrupted swap and one for
    // this one, which finds an empty cell and no line.
    CHECK(level.Events() == 2);   // it tried
}

TEST_CASE("fruit stands straight again, whatever was cut short") {
    // The comparison is exact and looks at the child "Art", not at the chip itself. An animation
    // that is cut off must therefore put back scale, position and angles fully, not just nearly.
    // Each chip given here needs such a child.
    auto isStraight = [](const Chip& chip) {
        const SceneObject& art = *chip.object->FindBelow("Art");
        return art.LocalScale() == Vec3(1, 1, 1) && art.LocalPosition() == Vec3() && art.LocalAngles() == Vec3();
    };
    Level level("AABAC");
    // Held by reference, not looked up again, because the second swap carries this B from cell 2
    // to cell 3.
    Ref<Chip> partner = level.At(2, 0);
    level.Cell(2, 0)->OnPointerSwap(Level::Mode(), Side::Top);   // over the edge
    // A tenth of a second leaves the bounce at the edge unfinished, so the next swap starts on
    // fruit that is still out of shape.
    level.world.RunFor(0.1f);
    level.Swap(2, 0, Side::Right);
    CHECK(level.Rows() == "---BC");
    CHECK(isStraight(*partner));

    Level jar("ABCAC\nABjAB", {With('j', {.id = Match3Engine::Constants::GsChipType::Juice})});
    jar.Cell(2, 0)->OnPointerSwap(Level::Mode(), Side::Bottom);
    jar.world.RunFor(0.1f);
    jar.Tap(2, 0);
    jar.world.RunFor(1);
    CHECK(isStraight(*jar.At(2, 0)));

    Level icy("*oBC", {With('o', {.fruit = 0, .ice = 1})});
    icy.field->GetCachedItems<Rainbow>().front()->ActivateForChips(0);
    icy.Rest();
    CHECK(icy.Rows() == "-ABC");   // the ice has saved it
    CHECK(isStraight(*icy.At(1, 0)));
}

TEST_CASE("a lesson allows only what it teaches, and some levels every swap") {
    Level level("ABCD");
    auto& animation = *AnimationAssistant::main.Get();
    // Lets a pair through unless its ids add up to 1: A and B give 0 + 1 and are refused, C and D
    // give 2 + 3 and pass.
    animation.SwapChecker = [](Chip& swapped, Chip& target) { return swapped.id + target.id != 1; };
    level.Swap(0, 0, Side::Right);
    CHECK(level.Events() == 1);
    // With this set, C and D stay exchanged although no line comes of it.
    animation.forceSwap = true;
    level.Swap(2, 0, Side::Right);
    CHECK(level.Rows() == "ABDC");
    CHECK(level.Moves() == 49);
}

TEST_CASE("possible swaps are found without a trace on the board") {
    Level level("AABA\nBCCB\n0*CD", WithWall());
    int changes = level.session->changes, events = level.Events();
    std::string found;
    for (const Move& move : level.session->FindMoves())
        found += fmt::format("{},{}>{},{}={} ", move.fromX, move.fromY, move.toX, move.toY, move.potencial);
    // The bomb beside the rainbow is listed with 0, as no line is needed there. In the top row, B
    // and A at 2 and 3 change places to give AAAB, hence 3. Each pair appears once, from the
    // smaller x.
    CHECK(found == "0,0>1,0=0 2,2>3,2=3 ");
    CHECK(level.session->changes == changes);
    CHECK(level.Events() == events);
    CHECK(level.IsAtRest());
    CHECK(level.Rows() == "AABA\nBCCB\n0*CD");
    // Without the wall this board would have a move, since BAAA holds a line.
    CHECK(Level("WBAA", WithWall()).session->FindMoves().empty());
}
