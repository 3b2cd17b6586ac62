#include "engine/base/Describe.h"
#include "game/match3/pieces/Portal.h"
#include "tests/game/match3/Board.h"

namespace {

struct StepCounter : Chip {
    int steps = 0;
    void Step(float seconds) override {
        ++steps;
        Chip::Step(seconds);
    }
};

}   // namespace
DESCRIBE(StepCounter) { type.Base<Chip>(); }

TEST_CASE("chips fall, slide around what does not move, and stop exactly in their cells, however slow the frames are") {
    struct Row {
        const char* story;
        const char* before;
        const char* after;
    };
    for (auto& row : {
             Row{"a column falls down", "A\nB\n-\n-", "-\n-\nA\nB"},
             Row{"a full column stays", "A\nB\nC", "A\nB\nC"},
             Row{"a hole in the board holds what is above it", "A\n \n-", "A\n \n-"},
             Row{"a chip beside a stone slides under it", "A#\nB-", "-#\nBA"},
             Row{"with both ways open it takes the left one", "#A#\n-B-", "#-#\nAB-"},
             Row{"it slides as often as it must", "A##\nB-#\nC#-", "-##\nB-#\nC#A"},
             Row{"nothing slides where chips will fall from above", "-A\n-B\nC-\nD-", "--\n--\nCA\nDB"},
             Row{"only a chip in the topmost cell holds nobody back", "AB\nC-\nD-", "--\nAB\nDC"},
             Row{"a full column lets its neighbour in on both sides", "-A-\n-B-\n-C-", "---\n---\nBCA"},
         }) {
        CAPTURE(row.story);
        for (float frameSeconds : {1 / 60.f, 1 / 12.f, 1 / 120.f, 0.5f}) {
            CAPTURE(frameSeconds);
            Board board(row.before);
            board.Settle(frameSeconds);
            CHECK(board.Rows() == row.after);
            CHECK(board.IsAtRest());
        }
    }
}

TEST_CASE("a bare cell under honey takes nothing, so chips slide past it") {
    Board board("#A\n--");
    board.field->GetSlot(1, 0)->SetLockGravity(true);
    board.Settle();
    CHECK(board.Rows() == "#-\nA-");
}

TEST_CASE("walls stop a slide only where both cells have one, and every fall") {
    CellSign a, b, floor;
    a.sign = "a", a.id = 0, a.borderLeft = true;
    b.sign = "b", b.id = 1, b.borderLeft = true;
    floor.sign = "_", floor.id = 2, floor.borderDown = true;
    for (auto [before, after] :
         {std::pair{"-A\n-B", "--\nAB"}, {"-a\n-B", "--\nAB"}, {"-a\n-b", "-A\n-B"}, {"_\n-", "C\n-"}}) {
        CAPTURE(before);
        Board board(before, {a, b, floor});
        board.Settle();
        CHECK(board.Rows() == after);
    }
}

TEST_CASE("chips cross cells in which they cannot stop in one step, when there is room behind them") {
    for (auto [before, after] : {std::pair{"A\n-\n-\n-", "-\n-\n-\nA"}, {"A\n-\n-\nB", "A\n-\n-\nB"}}) {
        Board board(before);
        board.Cell(0, 2)->passable = board.Cell(0, 1)->passable = true;
        board.Frame();
        CHECK(board.Rows() == after);
    }
}

TEST_CASE("a cell that is kept for somebody takes nobody else, from above, across or over water") {
    for (const char* before : {"A\n.\n-", "-A\n-B", "A\n-\n-"}) {
        CAPTURE(before);
        Board board(before);
        if (std::string(before) == "A\n-\n-") board.Cell(0, 1)->passable = true;
        const std::string full = board.Rows();
        {
            BusyHold kept = board.Cell(0, 0)->waitChip.Hold();
            board.Settle();
            CHECK(board.Rows() == full);
        }
        board.Settle();
        CHECK(board.At(0, 0));
    }
}

TEST_CASE(
    "portals: who stands in an entrance never slides, nobody slides into an exit, and an open one feeds its column") {
    struct Row {
        const char* story;
        int x, y, id;
        const char* after;
    };
    const char* before = "-AC\n-BD\n-EF";   // A and B could go to the left
    for (auto& row : {Row{"none", 0, 0, 0, "--C\n-AD\nBEF"}, Row{"an entrance where B is", 1, 1, -1, "--C\n-BD\nAEF"},
                      Row{"an exit in the corner", 0, 0, 1, "--C\n-BD\nAEF"}}) {
        CAPTURE(row.story);
        Board board(before);
        if (row.id) {
            auto* portal = NewObject("Portal")->Add<Portal>();
            portal->id = row.id;
            portal->slot = board.Cell(row.x, row.y);
            portal->Initialize();
            board.Cell(row.x, row.y)->SetPortal(portal);
        }
        board.Settle();
        CHECK(board.Rows() == row.after);
    }

    Board board("-A\n-B\n-C\n F\n E");
    Portal *in = NewObject("In")->Add<Portal>(), *out = NewObject("Out")->Add<Portal>();
    in->Connected = out, out->Connected = in;
    in->slot = board.Cell(1, 0), out->slot = board.Cell(0, 4);
    board.Cell(0, 4)->SetPortal(out);
    CHECK_FALSE(SlotGravity::NotSlotGeneratorLine(board.Cell(0, 2)));
    board.Cell(1, 0)->locked = true;   // nothing leaves there
    CHECK(SlotGravity::NotSlotGeneratorLine(board.Cell(0, 2)));
}

TEST_CASE("new chips come in one after another, not while the board is busy, and fill it to the last cell") {
    Board board("v\n-\n-\n-");
    std::vector<double> births;
    board.field->allSlotGenerators[0]->OnChipGenerated.Add([&](Chip* chip, SlotGenerator*) {
        CHECK(chip);
        births.push_back(GameTime());
    });
    for (Busy busy : {Busy::Animate, Busy::Matching}) {
        auto hold = board.session->Hold(busy);
        for (int i = 0; i < 30; ++i) board.Frame();
        CHECK(board.Rows().substr(2) == "-\n-\n-");
    }
    board.Settle();
    CHECK(board.Rows().find('-') == std::string::npos);
    REQUIRE(births.size() == 3);
    CHECK(births[1] - births[0] >= 0.149);
    CHECK(births[2] - births[1] >= 0.149);
}

TEST_CASE("a cell where chips come in waits for nobody: its column fills from above, and neighbours stay out") {
    Board board("vA\n-B\n-C");
    Ref<Chip> neighbour = board.At(1, 1);
    board.Settle();
    CHECK(neighbour == board.At(1, 1));
    CHECK(board.Rows().find('-') == std::string::npos);
}

TEST_CASE("the same board comes out of the same chance, fast or slow") {
    std::string first;
    for (float frameSeconds : {1 / 60.f, 1 / 30.f, 1 / 10.f}) {
        Board board;
        board.world.random.Seed(7);
        board.Build("vvv vvv\n.......\n..#.#..\n... ...\n.......\n.......");
        for (int x = 0; x < 7; ++x)
            for (int y : {0, 1}) board.Clear(x, y);
        board.Settle(frameSeconds);
        CHECK(board.IsAtRest());
        CHECK(board.Rows().find('-') == std::string::npos);
        if (first.empty()) first = board.Rows();
        CHECK(board.Rows() == first);
    }
}

TEST_CASE("after an hour in the background the board is full and at rest, without playing through that hour") {
    Board board;
    board.AddTemplate<StepCounter>("AcornChip");
    CellSign acorn;
    acorn.sign = "n", acorn.fruit = 17;
    board.data.signs.push_back(acorn);
    board.Build("v \n- \n- \n-n");
    board.Frame(3600);
    CHECK(board.Rows().find('-') == std::string::npos);
    CHECK(board.IsAtRest());
    CHECK(static_cast<StepCounter*>(board.At(1, 0))->steps <= 300);
}
