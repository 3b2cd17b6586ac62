/*
 * Builds a block of its own, registers it under a name and sets it on the middle cell of a row of
 * three. ReadCell takes the layers from the cell data and TryCrush spends them, one for each
 * event. With two layers and two blasts in each of two events, the fruit must show again and the
 * cell be unlocked after one more frame.
 */
#include "engine/base/Describe.h"
#include "game/match3/board/LevelData.h"
#include "tests/game/match3/Board.h"

// The thistle of README.md, letter by letter.
class Thistle : public Block {
    void ReadCell(const CellData& cell) override { level = cell.boxLevel; }
    void TryCrush() override {
        // Without this guard the two blasts of the first event would take both layers, and the
        // block would be missing when the second event begins.
        if (!IsNewEvent()) return;
        SetLevel(level - 1);
        if (level > 0) return ShowLevel();
        // The cell is uncovered first, while the block still exists; Destroy then ends the object.
        Uncover();
        Destroy(object);
    }
};
DESCRIBE(Thistle) { type.Base<Block>(); }

TEST_CASE("a piece made as the README says grows on a board, takes its blows and is gone") {
    Board board;
    board.AddTemplate<Thistle>("Thistle");
    board.Build("ABA");
    Slot& cell = *board.Cell(1, 0);
    REQUIRE(board.field->AddBlock("Thistle", cell, {.boxLevel = 2}));
    CHECK(SessionAssistant::IsSlotLocked(cell, false));
    for (int event : {1, 2}) {
        CHECK(cell.GetBlock());
        SessionAssistant::SetEventCount(event);
        cell.ProcessExplode(Interact::Explosion::Fire);
        cell.ProcessExplode(Interact::Explosion::Fire);
    }
    board.Frame();
    CHECK(board.Rows() == "ABA");
    CHECK_FALSE(SessionAssistant::IsSlotLocked(cell, false));
}
