/*
 * Sets off bombs on text boards and compares the rows that are left. It covers the holes by
 * radius, chains, the short flight of fruits before they burst, taps, bombs that vanish early, and
 * pairs that merge into one pattern. Cover and Turf are small pieces that show what a blast
 * reached, and Fuses notes which bombs went off and in what order. A blast takes time, so a test
 * has to let the world run or settle before it reads the rows.
 */
#include "engine/base/Describe.h"
#include "game/core/InvokeHelper.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/powerups/MapExplosionInstruction.h"
#include "game/match3/powerups/MixExplosion.h"
#include "tests/game/match3/Level.h"
#include "tests/game/match3/powerups/PowerupBoard.h"

using Match3Engine::Constants;

namespace {

// Has no behaviour but its layer number, so it shows what the mere presence of an ability on a
// chip changes.
struct Cover : Ability {
    int layer = 0;
    int GetLayer() const override { return layer; }
    void SetLayer(int value) override { layer = value; }
};
struct Turf : Jelly {
    int blasts = 0;
    // Counts the calls and then returns true through the comma operator, whatever the count is.
    bool ProcessExplodeIn() override { return ++blasts, true; }
};
// The instruction is taken by value, so the coroutine holds its share of it until Do has ended.
// The slot is a plain pointer and has to outlive the blast.
Routine Blow(std::shared_ptr<IExplosionInstruction> explosion, Slot* center) { co_await explosion->Do(center); }
struct Fuses : IBombDestroyHandler {
    std::vector<std::string> heard;
    void OnBomb(int radius, IExplosion&, Slot* slot) override {
        // Writes the radius and the name of the cell, such as "0@Slot_2x1", in the order in which
        // the bombs report.
        heard.push_back(std::to_string(radius) + "@" + slot->object->name);
    }
};

}   // namespace
DESCRIBE(Ledger) { type.Base<LevelLogic>(); }
DESCRIBE(Cover) { type.Base<Ability>(); }
DESCRIBE(Turf) { type.Base<Jelly>(); }

TEST_CASE("a bomb blows a hole by its radius, and the fruits around it only tremble") {
    struct Row {
        std::string before, after;
    };
    // The digit in a board is the radius. Radius 0 takes the cell and its four straight
    // neighbours, 5 cells; radius 1 takes five by five without the corners, 21 cells. In a corner
    // the same shape is cut off at the edge of the board.
    for (auto& [before, after] : {Row{"ABABA\n"
                                      "BABAB\n"
                                      "AB0BA\n"
                                      "BABAB\n"
                                      "ABABA",
                                      "ABABA\n"
                                      "BA-AB\n"
                                      "A---A\n"
                                      "BA-AB\n"
                                      "ABABA"},
                                  Row{"ABABABA\n"
                                      "BABABAB\n"
                                      "ABABABA\n"
                                      "BAB1BAB\n"
                                      "ABABABA\n"
                                      "BABABAB\n"
                                      "ABABABA",
                                      "ABABABA\n"
                                      "BA---AB\n"
                                      "A-----A\n"
                                      "B-----B\n"
                                      "A-----A\n"
                                      "BA---AB\n"
                                      "ABABABA"},
                                  Row{"ABABA\n"   // half of it lies beyond the board
                                      "BABAB\n"
                                      "ABABA\n"
                                      "BABAB\n"
                                      "2BABA",
                                      "ABABA\n"
                                      "--BAB\n"
                                      "---BA\n"
                                      "----B\n"
                                      "----A"},
                                  Row{"ABABAB\n"
                                      "BABABA\n"
                                      "ABABAB\n"
                                      "BABABA\n"
                                      "ABABAB\n"
                                      "3ABABA",
                                      "ABABAB\n"
                                      "---ABA\n"
                                      "----AB\n"
                                      "-----A\n"
                                      "-----B\n"
                                      "-----A"}}) {
        CAPTURE(before);
        PowerupBoard board(before);
        // Turns the place of the digit in the text into a cell; a line is one longer than the
        // board because of its line break. In the first board the digit is at 14 and a line is 6
        // long, so x is 14 % 6 = 2 and y is 5 - 1 - 14 / 6 = 2. The board has to be built before,
        // as its size is asked for here.
        size_t at = before.find_first_of("0123");
        int width = FieldAssistant::width() + 1;
        board.BombAt(static_cast<int>(at) % width, FieldAssistant::height() - 1 - static_cast<int>(at) / width)
            ->Explode();
        board.Settle();
        CHECK(board.Rows() == after);
        CHECK(board.IsAtRest());
    }
}

TEST_CASE("bombs set each other off, each once, however often they are hit") {
    PowerupBoard board(
        "ABABABA\n"
        "BA0A0AB\n"
        "ABA0ABA");
    Fuses fuses;
    Match3Engine::Core::EventSystem::EventManager::AddHandler(&fuses);
    for (int x : {2, 4}) board.At(x, 1)->DestroyChip(true);
    board.At(2, 1)->DestroyChip(true);
    // Three hits fell on two bombs, and each bomb is counted once.
    CHECK(board.session->matching == 2);
    board.Settle();
    CHECK(board.Rows() ==
          "AB-B-BA\n"
          "B-----B\n"
          "AB-0-BA");   // no blast of this radius goes across a corner
    // The bomb at (3, 0) lay diagonally to both others and is still whole. Hit twice now, it must
    // add one entry to each list and not two.
    board.At(3, 0)->OnExplode(Interact::Explosion::Fire);
    board.At(3, 0)->OnExplode(Interact::Explosion::Fire);
    board.Settle();
    CHECK(board.ledger->collected == std::vector<int>{21, 21, 21});
    CHECK(board.ledger->energy == std::vector<int>{2, 2, 2});
    CHECK(fuses.heard == std::vector<std::string>{"0@Slot_2x1", "0@Slot_4x1", "0@Slot_3x0"});
}

TEST_CASE("a chain runs across the board") {
    PowerupBoard board("A00A1AB0B2BAA1AB");
    board.BombAt(1, 0)->Explode();
    board.Settle();
    // The bomb at 1 sets off the one at 2, whose blast ends at 3, so the bomb at 4 is not reached.
    // The rows show a bomb as 0 whatever its radius: those at 4, 9 and 13 were written as 1, 2 and
    // 1.
    CHECK(board.Rows() == "----0AB0B0BAA0AB");
}

TEST_CASE("fruits are thrown before they burst; what cannot fly is hit at once") {
    PowerupBoard board("ABA\nB0B\nAB-");
    board.Cell(1, 2)->AddAbility(NewObject("Cover")->Add<Cover>(), SetParent::Yes);
    auto* turf = NewObject("Turf")->Add<Turf>();
    board.Cell(1, 0)->SetJelly(turf);
    board.Clear(1, 0);
    Chip *covered = board.At(1, 2), *free = board.At(0, 1);
    // Doctest runs the whole test anew for each SUBCASE, so both start from a fresh board and
    // share the checks that follow.
    SUBCASE("by a bomb") {
        board.BombAt(1, 1)->Explode();
        board.world.RunFor(0.05f);
        // The chip under the cover cannot fly, so it is already being destroyed after 0.05
        // seconds, when the free one is still on its way.
        CHECK(covered->destroing);
    }
    SUBCASE("by the blast of a rocket, which also reaches under layers") {
        InvokeHelper::Invoke(Blow(MapExplosionInstruction::OfRadius(0), board.Cell(1, 1)));
        CHECK(board.BombAt(1, 1)->IsExploding());   // the middle, too
        board.world.RunFor(0.05f);
    }
    CHECK(turf->blasts > 0);
    CHECK_FALSE(free->destroing);
    // The free fruit stands to the left of the blast and is pushed further left, away from the
    // middle.
    CHECK(free->object->Position().x < board.Cell(0, 1)->object->Position().x);
    board.Settle();
    CHECK(board.Rows() == "A-A\n---\nA--");
}

TEST_CASE("a bomb under a layer has no fuse, and taps reach it only while it lies still") {
    struct Finger : IHandlerVisitor {
        int taps = 0;
        // Counts the taps that get through to the visitor, which is not the same as what DoClick
        // returns.
        void OnClick(Bomb*) override { ++taps; }
    } finger;
    PowerupBoard board("A0A");
    Bomb* bomb = board.BombAt(1, 0);
    bomb->_fuse = NewObject("Fuse", bomb->object);
    auto* cover = NewObject("Cover")->Add<Cover>();
    bomb->AddAbility(cover, SetParent::Yes);
    CHECK_FALSE(bomb->_fuse->IsActive());
    bomb->RemoveAbility(cover);
    CHECK(bomb->_fuse->IsActive());

    // All three taps return true, but only this first one reaches the visitor. The second meets
    // the lock, and the third a bomb that is already exploding.
    CHECK(bomb->DoClick(finger));
    Bomb::LockDoubleTapForBomb = true;
    CHECK(bomb->DoClick(finger));
    // The flag is static and would outlive this test. It is also cleared so that the explosion
    // alone can be the reason why the next tap does not get through.
    Bomb::LockDoubleTapForBomb = false;
    bomb->Explode();
    CHECK(bomb->DoClick(finger));
    CHECK(finger.taps == 1);
}

TEST_CASE("a bomb that is gone before its end keeps nobody waiting") {
    PowerupBoard board("AB\n1A");
    Ref<Chip> bomb = board.At(0, 0);
    // Radius 1 from the corner reaches all four cells, so the board must be empty at the end even
    // though the bomb does not live to finish.
    bomb->DestroyChip(true);
    SUBCASE("destroyed") {
        DestroyNow(bomb->object);
    }
    SUBCASE("taken off the board") {
        bomb->ParentRemove();
    }
    board.world.RunFor(0.5f);   // what it has hit already goes all the same
    // The session must not go on waiting for a bomb that can no longer report its end.
    CHECK(board.session->CanIFinish());
    CHECK_FALSE(bomb);
    CHECK(board.Rows() == "--\n--");
}

TEST_CASE("two bombs become one with rays, by their radii and by the way they were swapped") {
    struct Row {
        std::string before, after;
        int x, y, toX, toY;
        const char* kind;
    };
    // The pattern lies around the cell that the first bomb is swapped into: from (5, 1) to (6, 1)
    // it clears row 1 and column 6. The swap along the row gives Hor and the one along the column
    // gives Ver.
    for (auto& row :
         {Row{"ABABABABABAB\nBABAB00BABAB\nABABABABABAB", "ABABAB-BABAB\n------------\nABABAB-BABAB", 5, 1, 6, 1,
              "MixExplosion_0_0_Hor"},
          Row{"ABA\nBAB\nA0A\nB0B\nABA\nBAB", "A-A\nB-B\n---\nB-B\nA-A\nB-B", 1, 2, 1, 3, "MixExplosion_0_0_Ver"},
          Row{"ABABABA\nBABABAB\nABABABA\nBAB11AB\nABABABA\nBABABAB\nABABABA",
              "ABA-ABA\nBA---AB\nA-----A\n-------\nA-----A\nBA---AB\nABA-ABA", 4, 3, 3, 3, "MixExplosion_1_1_Cross"}}) {
        CAPTURE(row.kind);
        PowerupBoard board(row.before);
        REQUIRE(BoostManager::MixPowerups(board.At(row.x, row.y), board.At(row.toX, row.toY)));
        board.Settle();
        CHECK(board.Rows() == row.after);
        CHECK(board.ledger->collected.size() == 2);
        CHECK(board.ledger->energy == std::vector<int>{2, 2});
    }
}

TEST_CASE("every pair of bombs has its pattern") {
    struct Row {
        int a, b, columns;
        const char* kind;
        size_t cells;
    };
    // The radii may come in either order, and the name puts the greater first: 0 and 1 give 1_0. A
    // radius above 3 counts as 3, so 3 and 9 give 3_3. Where the pattern is not a Cross, columns 1
    // gives Hor and 0 gives Ver.
    for (auto& row : {Row{0, 0, 1, "MixExplosion_0_0_Hor", 23},
                      {0, 1, 0, "MixExplosion_1_0_Ver", 37},
                      {1, 1, 1, "MixExplosion_1_1_Cross", 53},
                      {0, 2, 0, "MixExplosion_2_0_Ver", 51},
                      {2, 1, 0, "MixExplosion_2_1_Cross", 65},
                      {2, 2, 1, "MixExplosion_2_2_Hor", 79},
                      {3, 0, 1, "MixExplosion_3_0_Hor", 81},
                      {1, 3, 0, "MixExplosion_3_1_Cross", 93},
                      {2, 3, 0, "MixExplosion_3_2_Ver", 105},
                      {3, 9, 1, "MixExplosion_3_3_Cross", 141}}) {
        CAPTURE(row.kind);
        auto mix = MixExplosion::GetBombExplosion(row.a, row.b, row.columns);
        REQUIRE(mix);
        CHECK(mix->Name() == std::string(row.kind));
        // The map is not cut to any board: the 23 cells of 0_0_Hor clear only 14 on the board of
        // twelve by three in the test before.
        CHECK(mix->Map().size() == row.cells);
    }
    // A negative radius has no pattern, and the caller gets an empty result.
    CHECK_FALSE(MixExplosion::GetBombExplosion(-1, 2, 1));
}

TEST_CASE("a bomb that lies under ice from the start is seen") {
    Level level("AoB", {With('o', {.ice = 1, .bombPower = 2})});
    CHECK(level.At(1, 0)->artRoot->LocalScale() == Vec3(1, 1, 1));
}
