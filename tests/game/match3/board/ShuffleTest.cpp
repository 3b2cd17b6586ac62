#include "tests/game/match3/Level.h"

TEST_CASE("fruit without a move is mixed until there is one and no line is ready; special pieces stay") {
    for (uint64_t seed = 1; seed <= 10; ++seed) {
        CAPTURE(seed);
        Level level("ABCDE\nCDEAB\nEABCD\nBCDEA\nDEABC");
        level.world.random.Seed(seed);
        Chip* pinned = level.At(2, 2);
        level.Cell(2, 2)->locked = true;
        REQUIRE(level.session->FindMoves().empty());
        level.world.RunFor(1.2f);
        CHECK_FALSE(level.session->isPlaying);   // the board is taken
        level.world.RunFor(3);
        CHECK(level.session->isPlaying);
        CHECK(level.At(2, 2) == pinned);
        CHECK_FALSE(level.session->FindMoves().empty());
        CHECK(level.session->FindSolutions().empty());
        CHECK(level.IsAtRest());
        CHECK(level.field->allChips.size() == 25);
        CHECK(level.Moves() == 50);
    }
}

TEST_CASE("who can still use a power-up gets no other fruit") {
    struct Row {
        const char* board;
        bool isMixed;
    };
    for (const Row& row : {Row{"ABCDE\nCD0AB\nEABCD", false}, Row{"ABCDE\nCD*AB\nEABCD", false},
                           Row{"ABCDE\nCDEAB\nEABCD", true}, Row{"AABA", false}}) {
        CAPTURE(row.board);
        Level level(row.board);
        level.world.RunFor(1.5f);
        CHECK(level.session->isPlaying != row.isMixed);
    }
}

TEST_CASE("a board that chance cannot mend gets a line to swap, or a bomb; no move is ever taken away for it") {
    struct Row {
        const char *board, *why;
        bool hasLine, isLost = false;
    };
    for (const Row& row : {Row{"BA", "no room for a line", false},
                           Row{"  A\nBCD", "one place for a line", true},
                           Row{"SS", "nothing to play with", false, true}}) {
        CAPTURE(row.why);
        Level level(row.board, {With('S', {.blockFull = true, .boxLevel = 9, .rock = true})});
        for (const char* rest : {"first", "again"}) {
            CAPTURE(rest);
            const int passes = level.Events();
            level.world.RunFor(6);
            CHECK(level.Moves() == (row.isLost ? 0 : 50));
            CHECK(level.Events() - passes < 100);
            CHECK(level.logic->FailsCount() == (row.isLost ? 1 : 0));
            CHECK((level.Rows().find('0') != std::string::npos) == (!row.hasLine && !row.isLost));
            CHECK(level.session->FindSolutions().empty());
        }
    }
}
