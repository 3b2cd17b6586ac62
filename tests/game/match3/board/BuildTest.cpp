/*
 * Builds small boards from lines of letters and checks what stands in their cells: chips, layers,
 * walls, portals, belts, pictures, blocks and ground. A test first adds the templates and signs it
 * needs, since Build uses them to turn letters into pieces, and then asks the board by column and
 * row. Where a level holds something that cannot be built, a LogBook opened beforehand catches the
 * message. The last tests replace a running board by another and swap chips for power-ups.
 */
#include "engine/base/Describe.h"
#include "game/match3/board/Container.h"
#include "game/match3/board/ContentComposite.h"
#include "game/match3/pieces/DummyChip.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Obstacle.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/Water.h"
#include "game/match3/pieces/belt/Transporter.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "tests/game/match3/Board.h"

namespace {

struct Box : Container<Chip> {};
// An ability that merely keeps what it read from its cell, so tests can tell which count reached
// which layer. Initialize counts up instead of setting a flag, so a second call would show.
struct Peel : Ability {
    int layer = 0, ice = 0, rope = 0, set = 0;
    int GetLayer() const override { return layer; }
    void SetLayer(int value) override { layer = value; }
    void ReadCell(const CellData& cell) override { ice = cell.ice, rope = cell.locks; }
    void Initialize() override { ++set; }
};

}   // namespace
DESCRIBE(Box) { type.Base<Component>(); }
DESCRIBE(Peel) { type.Base<Ability>(); }

static CellSign Sign(char sign, const std::function<void(CellData&)>& set) {
    CellSign cell;
    cell.sign = sign;
    set(cell);
    return cell;
}

TEST_CASE("the first line of a level is the top of the board, and its middle lies on the board's own place") {
    Board one("A");
    CHECK(one.Cell(0, 0)->object->name == "Slot_0x0");
    CHECK(one.Cell(0, 0)->object->Position() == Vec3(0, 0));
    Board board("AB \nC-D");
    CHECK(board.Rows() == "AB \nC-D");
    CHECK(board.At(0, 1)->id == 0);
    // Column comes first, then the row from the bottom. Cells are 0.7 apart around the middle:
    // with three columns and two rows the first lies at (0 - 1) * 0.7 = -0.7 and (0 - 0.5) * 0.7 =
    // -0.35.
    CHECK(board.Cell(0, 0)->object->Position() == Vec3(-0.7f, -0.35f));
    CHECK_FALSE(board.Cell(2, 1));
    CHECK_FALSE(board.Cell(-1, 0));
    CHECK_FALSE(board.Cell(0, 2));
    CHECK(board.field->GetNearSlot(0, 0, Side::Null) == board.Cell(0, 0));
}

TEST_CASE("random chips of a new board keep away from their equals, also from those that the level names") {
    for (uint64_t seed = 1; seed <= 20; ++seed) {
        Board board;
        board.world.random.Seed(seed);
        board.data.fruits = {{0, 100}, {1, 100}, {2, 100}, {3, 100}, {4, 100}};
        board.Build(".......\n...A...\n.. B ..\n...A...\n.......");
        // Right and top are enough to see each pair once: the left or lower neighbour meets the
        // same pair from its own side.
        for (auto& slot : board.field->allSlots)
            for (Slot* near : {slot->rightSlot.Get(), slot->topSlot.Get()})
                if (near) CHECK(near->GetChip()->id != slot->GetChip()->id);
    }
    // With a single kind of fruit the rule cannot be kept. Build must still end, so it fills both
    // cells with D, which is id 3, and logs a message.
    LogBook log;
    Board board;
    board.data.fruits = {{3, 100}};
    board.Build("..");
    CHECK(board.Rows() == "DD");
    CHECK(log.Take().find("Prevent infinity loop!") != std::string::npos);
}

TEST_CASE("a cell says what stands in it") {
    struct Row {
        const char* template_;
        std::function<void(CellData&)> cell;
    };
    // Each row has the expected template and the fields that ask for it. Id 20 goes before the
    // bomb that bombPower 1 would give. bombPower 3 gives Bomb_R2 here, where a later test gets
    // Bomb_R0 from 1. The last three rows leave the cell without a chip.
    for (auto& row :
         {Row{"Chip_3", [](CellData& c) { c.id = 3, c.fruit = 1; }},
          Row{"Bomb_R2", [](CellData& c) { c.fruit = 2, c.bombPower = 3; }},
          Row{"SwapRocket", [](CellData& c) { c.bombPower = 41; }},
          Row{"Rainbow", [](CellData& c) { c.bombPower = 7; }},
          Row{"EmptyChip", [](CellData& c) { c.id = 20, c.bombPower = 1; }},
          Row{"Lizard2", [](CellData& c) { c.id = 2, c.lizardBirth = true; }},
          Row{"AcornChip", [](CellData& c) { c.fruit = 17; }}, Row{"ToyBox", [](CellData& c) { c.id = 1009; }},
          Row{"none", [](CellData& c) { c.fruit = 32; }}, Row{"none", [](CellData& c) { c.rock = true; }},
          Row{"none", [](CellData& c) { c.oldMud = "GROUND_EMPTY"; }}}) {
        CAPTURE(row.template_);
        LogBook log;   // of pieces that this test does not bring
        Board board;
        for (const char* name : {"Bomb_R2", "SwapRocket", "Rainbow", "Lizard2", "AcornChip", "ToyBox"})
            board.AddChip(name, 100);
        board.data.signs.push_back(Sign('x', row.cell));
        board.Build("x");
        Chip* chip = board.At(0, 0);
        CHECK((chip ? chip->object->name : "none") == row.template_);
    }
}

TEST_CASE("ice lies on a chip before rope") {
    Board board;
    board.AddTemplate<Peel>("IceAbility");
    board.AddTemplate<Peel>("LockAbility");
    board.data.signs.push_back(Sign('x', [](CellData& c) { c.id = 1, c.ice = 2, c.locks = 1; }));
    board.Build("x");
    // The rope is expected at the front of the list and the ice behind it. The casts below hold
    // because both templates were added as Peel.
    auto layers = board.At(0, 0)->GetAbility();
    REQUIRE(layers.size() == 2);
    CHECK(layers[0]->object->name == "LockAbility");
    CHECK(static_cast<Peel*>(layers[0])->rope == 1);
    CHECK(static_cast<Peel*>(layers[1])->ice == 2);
}

TEST_CASE("a wall stands where either of its cells wants it, and needs both of them") {
    CellSign right = Sign('r', [](CellData& c) { c.borderRight = true; }),
             left = Sign('l', [](CellData& c) { c.borderLeft = true; });
    CellSign up = Sign('u', [](CellData& c) { c.borderUpper = true; }),
             down = Sign('d', [](CellData& c) { c.borderDown = true; });
    // Each row gives the level, the number of walls, the cell whose flags are looked up, and
    // whether one is set. In "r." two cells share the edge and one wall stands. In ".r" the edge
    // faces outside, so 0,0 has no flag. In "r " the neighbour is a gap: the flag is set but no
    // wall is made.
    for (auto [rows, walls, x, y, hasFlag] : {std::tuple{"r.", 1, 0, 0, true},
                                              {".l", 1, 0, 0, true},
                                              {".r", 0, 0, 0, false},
                                              {"r ", 0, 0, 0, true},
                                              {".\nu", 1, 0, 0, true},
                                              {"d\n.", 1, 0, 0, true},
                                              {"u\n.", 0, 0, 0, false}}) {
        CAPTURE(rows);
        Board board(rows, {right, left, up, down});
        board.Frame();
        auto standing = board.world.FindAll<Wall>();
        CHECK(static_cast<int>(standing.size()) == walls);
        // A shared edge is stored with its left or lower cell: the left border of l at 1,0 sets
        // the flag at 0,0, as does the lower border of d at 0,1.
        CHECK((board.field->field->wallsV(x, y) || board.field->field->wallsH(x, y)) == hasFlag);
        // Two cells lie at -0.35 and 0.35 from the middle, so the edge between them is at 0.
        if (walls) CHECK(standing[0]->object->Position() == Vec3(0, 0));
    }
}

TEST_CASE("portals find their partner, and the cells of a belt their ring") {
    Board board;
    board.AddTemplate<Portal>("Portal");
    board.AddTemplate<Transporter>("Transporter");
    // Portals pair up by opposite numbers: 5 finds -5, and the negative one is the input. 7 has no
    // -7 here and must stay without a partner.
    for (auto [sign, id] : {std::pair{'p', 5}, {'q', -5}, {'s', 7}})
        board.data.signs.push_back(Sign(sign, [id = id](CellData& c) { c.rabbitHole = id; }));
    for (char place : {'1', '2', '3'})
        board.data.signs.push_back(
            Sign(place, [place](CellData& c) { c.streamNum = 1, c.streamLenght = place - '0'; }));
    // In the lower line place 1 is in column 1, place 2 in column 2 and place 3 in column 0, so
    // the ring must follow the places and jump from the right end back to the left.
    board.Build("pqs\n312");
    Portal* out = board.Cell(0, 1)->GetPortal();
    CHECK(out->Connected->slot == board.Cell(1, 1));
    CHECK(out->Connected->Connected == out);
    CHECK(out->Connected->isInput);
    CHECK_FALSE(out->isInput);
    CHECK_FALSE(board.Cell(2, 1)->GetPortal()->Connected);

    Transporter* first = board.Cell(1, 0)->GetTransporter();
    CHECK(first->Main);
    CHECK(first->Next->slot == board.Cell(2, 0));
    CHECK(first->Next->Next->slot == board.Cell(0, 0));
    CHECK(first->Next->Next->Next == first);
    CHECK(first->Prev->slot == board.Cell(0, 0));
    CHECK_FALSE(first->Next->Main);
    CHECK(board.field->GetTransporters(1, 0) == 1);
}

TEST_CASE("hidden pictures cover their cells, and one that reaches beyond the board is left out") {
    LogBook log;
    Board board;
    board.AddTemplate<Gnome>("Gnome");
    board.data.photoFragments = {{2, 1, 1, {}}, {2, 1, 2, {}}, {3, 0, 2, {}}, {0, 3, -1, {}}};
    board.Build("......\n......\n......\n......");
    auto gnomes = board.world.FindAll<Gnome>();
    REQUIRE(gnomes.size() == 2);
    CHECK(gnomes[0]->CellInObject(2, 2));
    CHECK_FALSE(gnomes[0]->CellInObject(3, 1));
    // The second picture runs from 2,1 to 5,2, four columns wide. The same size from column 3
    // would need column 6, while the board ends at 5, so the third is left out and does not mark
    // even its first cell 3,0.
    CHECK(gnomes[1]->endX == 5);
    CHECK(gnomes[1]->endY == 2);
    CHECK(gnomes[1]->object->Position() == board.Cell(5, 1)->object->Position());
    CHECK(board.field->field->gnomes(5, 2) == 1);
    CHECK(board.field->field->gnomes(3, 0) == 0);
    CHECK(log.Take().find("reaches beyond the board") != std::string::npos);
}

TEST_CASE("a cell holds one block: who comes first keeps it") {
    LogBook log;
    Board board;
    board.AddTemplate<Block>("BerriesBush");
    board.AddTemplate<Block>("Flowerbed01");
    board.AddTemplate<Water>("Water");
    board.AddTemplate<Obstacle>("Obstacle");
    board.AddChip("BlockChip", 27)->object->Add<Box>();
    board.data.signs.push_back(Sign('x', [](CellData& c) { c.ladyBug = 2, c.isFruitBox = true, c.fruit = 1; }));
    board.data.signs.push_back(Sign('w', [](CellData& c) { c.exists = false, c.water = true; }));
    board.data.signs.push_back(Sign('b', [](CellData& c) { c.id = 4, c.blockFull = true, c.boxLevel = 3; }));
    board.Build("xwb");
    // This cell asks for two blocks. The bush comes first and keeps level 2, both in the block and
    // in the field's table; the flowerbed is refused with one log line.
    CHECK(board.Cell(0, 0)->GetBlock()->object->name == "BerriesBush_0x0");
    CHECK(board.Cell(0, 0)->GetBlock()->level == 2);
    CHECK(board.field->field->blocks(0, 0) == 2);
    CHECK(log.Take() == "[FieldAssistant.GenerateFlowerbeds] Bad field data: block already exist!\n");

    Slot* water = board.Cell(1, 0);
    CHECK(water->GetObstacle());
    CHECK_FALSE(water->gravity);
    CHECK(board.field->allWaters.size() == 1);
    CHECK(SessionAssistant::IsSlotLocked(*water, false));

    Chip* box = board.At(2, 0);   // it has swallowed the chip
    CHECK(box->id == 27);
    Chip* inside = box->Get<Box>()->Content();
    REQUIRE(inside);
    CHECK(inside->id == 4);
    // The cell belongs to the box now, so the chip inside has no parentSlot. The container has
    // room for one chip, and a second Insert throws.
    CHECK_FALSE(inside->parentSlot);
    CHECK_THROWS_WITH(box->Get<Box>()->Insert(inside), "Container is full.");
    board.Settle();
    CHECK(inside->object->LocalPosition() == Vec3());
}

TEST_CASE("a bomb in the ground takes the ground's place when that is dug away") {
    Board board;
    auto* ground = board.AddTemplate<GroundComposite>("GroundComposite");
    ground->_contentComposite = ground->object->Add<ContentComposite>();
    ground->_contentComposite->_parent = ground;
    ground->_contentComposite->_artRoot = ground->object->Add<ArtRootComposite>();
    auto* content = board.AddTemplate<ChipContent>("ChipContent");
    content->_artRoot = content->object->Add<ArtRootComposite>();
    content->_contentScale = {0.5f, 0.5f, 1};
    board.AddChip("Bomb_R0", 21);
    board.data.signs.push_back(Sign('x', [](CellData& c) { c.mud = 2, c.bombPower = 1; }));
    board.Build("x");
    auto* dug = dynamic_cast<GroundComposite*>(board.At(0, 0));
    REQUIRE(dug);
    // A Ref taken before the attack, because the ground's object is gone after settling and the
    // Ref then turns false, while the plain pointer dug must not be used any more.
    Ref<SceneObject> object = dug->object;
    Chip* bomb = object->GetBelow<ChipContent>()->object->Children().at(0)->Get<Chip>();
    CHECK(bomb->object->LocalScale().x == 0.5f);
    CHECK_FALSE(bomb->IsFocused());
    dug->_contentComposite->Attack();
    // The bomb holds the cell at once, without a frame in between; its full scale and the end of
    // the ground are looked at after settling.
    CHECK(board.At(0, 0) == bomb);
    CHECK(bomb->IsFocused());
    board.Settle();
    CHECK_FALSE(object);
    CHECK(board.At(0, 0) == bomb);
    CHECK(bomb->object->LocalScale() == Vec3(1, 1, 1));
    CHECK(board.IsAtRest());
}

TEST_CASE("one pumpkin lies on the dummies of all its cells, and goes with its last one") {
    for (bool fits : {true, false}) {
        LogBook log;
        Board board;
        board.AddTemplate<DummyChip>("DummyChip");
        board.AddTemplate<Peel>("Pumpkin");
        board.data.signs.push_back(Sign('x', [](CellData& c) { c.id = 1005, c.width = 2, c.height = 2; }));
        board.data.signs.push_back(Sign('o', [](CellData& c) { c.fruit = 32; }));
        // x is the upper left cell of a two by two pumpkin that reaches right and down. In the
        // first level it starts at 0,1 and ends at 1,0; in the second it starts in the bottom row
        // and would need row -1.
        board.Build(fits ? "xo\noo" : "oo\nxo");
        CHECK((log.Take().find("the pumpkin at 0,0 needs a cell at 0,-1") == std::string::npos) == fits);
        if (!fits) continue;
        auto* pumpkin = board.At(0, 1)->GetAbility<Peel>();
        REQUIRE(pumpkin);
        CHECK(pumpkin->object->Parent() == board.At(0, 1)->object);
        // One pumpkin serves four dummies, so Initialize must have run once and not once for each
        // cell.
        CHECK(pumpkin->set == 1);
        std::vector<Ref<Chip>> dummies = board.field->allChips;
        CHECK(dummies.size() == 4);
        for (auto& dummy : dummies) {
            CHECK(dummy->GetAbility<Peel>() == pumpkin);
            CHECK(dummy->LockGravity());
        }
        for (auto& dummy : dummies) dummy->RemoveAbility(pumpkin);
        board.Frame();
        CHECK(board.Rows() == "--\n--");
    }
}

TEST_CASE("a level with pieces that the game does not have loads, says so once, and can be played") {
    LogBook log;
    Board board("#v#\n.B.\nA#A", {Sign('B', [](CellData& c) { c.bombPower = 1; }), Sign('#', [](CellData& c) {
                                      c.id = 9999, c.yogurt = 1, c.ladyBug = 1, c.rabbitHole = 1, c.streamNum = 1,
                                      c.collector = true, c.MoveDirection = 1;
                                  })});
    std::string said = log.Take();
    for (const char* name : {"Bomb_R0", "Portal", "Transporter", "Collector", "HoneyAbility", "PantherPathAbility"}) {
        CAPTURE(name);
        std::string line = std::string("Cant find item ") + name + "\n";
        CHECK(said.find(line) != std::string::npos);
        // Three cells with # ask for the same templates; that the first and the last place of the
        // message are equal shows that it was logged once.
        CHECK(said.find(line) == said.rfind(line));
    }
    board.Settle();
    CHECK(board.IsAtRest());
    CHECK(board.At(1, 1));
    CHECK_FALSE(SessionAssistant::IsSlotLocked(*board.Cell(0, 2), true));
}

TEST_CASE("a new board takes the place of the old one within a frame") {
    Board board("ABC\nABC\n---\n---");
    board.Frame();   // they have begun to fall
    FieldData smaller;
    smaller.rows = {"DE"};
    smaller.ReadRows();
    board.field->CreateField(Field(2, 1), smaller);
    // The falling chips kept gravity busy. Those holds must go with the old board, or the new one
    // would wait for chips that are gone.
    CHECK(board.session->gravity == 0);
    CHECK(board.Rows() == "DE");
    board.Settle();
    CHECK(board.Rows() == "DE");
    CHECK(board.IsAtRest());
    CHECK(board.field->allSlots.size() == 2);
    CHECK(board.field->allChips.size() == 2);
    CHECK(board.field->GetCachedItemsCount(typeid(SimpleChip)) == 2);
    board.field->RemoveField();
    board.Frame();
    CHECK(board.field->allSlotGravities.empty());
    CHECK(board.world.FindAll<Chip>(Inactive::Included).empty());
}

TEST_CASE("a random chip gives way to a power-up only where that is allowed") {
    Board board;
    board.AddChip("Rainbow", 25)->powerup = Chip::PowerupType::Rainbow;
    board.Build("AB\nC#");
    // A is in a locked cell and B refuses to be replaced, so C at 0,0 is the one chip left to
    // choose. The second call then finds nothing, since the rainbow is not replaced again.
    board.Cell(0, 1)->locked = true;
    board.At(1, 1)->SetLockReplace(true);
    Chip* rainbow = board.field->ReplaceRandomChipToRainbow();
    REQUIRE(rainbow);
    CHECK(rainbow == board.At(0, 0));
    CHECK_FALSE(board.field->ReplaceRandomChipToRainbow());
    board.Settle();
    CHECK(board.field->allChips.size() == 3);
    ReplaceSearch withPartner{.swapPotencial = true};
    CHECK_FALSE(board.field->GetRandomSlotToReplaceChip(withPartner));
    board.Cell(0, 1)->locked = false;
    CHECK(board.field->GetRandomSlotToReplaceChip(withPartner));
}
