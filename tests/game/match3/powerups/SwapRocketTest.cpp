#include "tests/game/match3/powerups/PowerupBoard.h"

TEST_CASE("a rocket clears its way to the edge and ends with a bang") {
    struct Row {
        std::string before;
        Side side;
        std::string after;
    };
    for (auto& row : {Row{"ABABA\nB^ABA\nABABA", Side::Right, "ABAB-\nB----\nABAB-"},
                      {"ABABA\nB^ABA\nABABA", Side::Left, "-BABA\n--ABA\n-BABA"},
                      {"ABA\nBAB\nA^A\nBAB", Side::Top, "---\nB-B\nA-A\nBAB"},
                      {"ABA\nBAB\nA^A\nBAB", Side::Bottom, "ABA\nBAB\nA-A\n---"},
                      {"B^A  BA", Side::Right, "B--  --"},                 // over a hole
                      {"ABA\nBA^\nABA", Side::Right, "AB-\nB--\nAB-"}}) {   // nowhere to go
        CAPTURE(row.before);
        CAPTURE(static_cast<int>(row.side));
        PowerupBoard board(row.before);
        REQUIRE(board.field->allRockets.size() == 1);
        auto* rocket = static_cast<SwapRocket*>(board.field->allRockets[0].Get());
        board.Cell(rocket->X(), rocket->Y())->ProcessExplode(Interact::Explosion::Fire);   // it doesn't mind
        board.Settle();
        CHECK(board.ledger->MovesCount() == 10);
        rocket->Activate(row.side);
        rocket->Activate(Side::Left);
        board.Settle();
        CHECK(board.Rows() == row.after);
        CHECK(board.ledger->MovesCount() == 9);
        CHECK(board.ledger->energy == std::vector<int>{2});
    }
}

TEST_CASE("a rocket falls like every chip, but is not one that hints and shuffles see") {
    PowerupBoard board("^\n-\n-");
    for (auto& slot : board.field->allSlots) slot->gravity = true;
    board.Settle();
    CHECK(board.IsAtRest());
    CHECK(board.field->allChips.empty());
    REQUIRE(board.At(0, 0));
    CHECK(board.At(0, 0)->object->Position() == board.Cell(0, 0)->object->Position());
}
