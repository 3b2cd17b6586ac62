#include "engine/base/Describe.h"
#include "game/match3/board/Utils.h"
#include "game/match3/pieces/Jelly.h"
#include "tests/game/match3/Board.h"

namespace {

// A layer that takes what it is told to take, and writes down all that it hears.
struct Film : Ability {
    std::string takes, heard;
    int layer = 0;
    bool Hear(const std::string& what) {
        heard += what + " ";
        return takes == what;
    }
    void OnFocused() override { Hear("+focus"); }
    void OnUnfocused() override { Hear("-focus"); }
    int GetLayer() const override { return layer; }
    void SetLayer(int value) override { layer = value; }
    bool OnMatch() override { return Hear("match"); }
    bool OnExplode(Interact::Explosion) override { return Hear("explode"); }
    bool OnMatchNear(int nearId) override { return Hear("near" + std::to_string(nearId)); }
};
struct ThickFilm : Film {};
struct Crate : Block {
    std::string heard;
    bool takesNear = true;
    bool ProcessMatchIn() override { return heard += "match ", true; }
    bool ProcessMatchNear(int nearId) override { return heard += "near" + std::to_string(nearId) + " ", takesNear; }
    bool ProcessExplodeIn() override { return heard += "explode ", true; }
};
struct Lawn : Jelly {
    int blasts = 0;
    bool ProcessExplodeIn() override { return ++blasts, true; }
};

}   // namespace
DESCRIBE(Film) { type.Base<Ability>(); }
DESCRIBE(ThickFilm) { type.Base<Film>(); }
DESCRIBE(Crate) { type.Base<Block>(); }
DESCRIBE(Lawn) { type.Base<Jelly>(); }

template <class T>
static T* Make() {
    return NewObject("Piece")->Add<T>();
}

TEST_CASE("layers lie on a chip: the top one has the focus, hears first, and locks for all") {
    Board board("A");
    Chip* chip = board.At(0, 0);
    chip->DoFocused();
    int base = chip->GetLayer();
    Film *lower = Make<Film>(), *upper = Make<ThickFilm>();
    chip->AddAbility(lower, SetParent::Yes);
    CHECK_FALSE(chip->IsFocused());
    chip->AddAbility(upper, SetParent::No);
    CHECK(lower->layer == base + 2);
    CHECK(upper->layer == base + 4);
    CHECK(lower->object->Parent() == chip->object);
    CHECK(chip->GetAbility<Film>() == lower);   // of exactly that kind
    CHECK(chip->GetAbility() == std::vector<Ability*>{upper, lower});

    lower->_lockSwap = true;
    chip->SetLockSwap(false);
    CHECK(chip->LockSwap());
    lower->takes = "match";
    CHECK(chip->OnMatch());
    CHECK_FALSE(chip->destroing);
    CHECK(upper->heard == "+focus match ");
    CHECK(lower->heard == "+focus -focus match ");

    chip->SetLayer(10);   // numbered from the top down, which turns the two round
    CHECK(upper->layer == 12);
    CHECK(lower->layer == 14);

    chip->RemoveAbility(upper);
    CHECK(lower->heard == "+focus -focus match +focus ");
    DestroyNow(lower->object);   // without a word
    CHECK(chip->EmptyAbilityList());
    CHECK_FALSE(chip->LockSwap());
    CHECK(chip->OnMatch());
    CHECK(chip->destroing);
}

TEST_CASE("during play the board puts layers on chips and cells; they know their cell to the end and beyond") {
    Board board;
    board.AddTemplate<ThickFilm>("Film");
    board.Build("AB");
    LogBook log;
    CHECK_FALSE(board.field->AddLayer("Glue", *board.At(0, 0)));
    CHECK(log.Take() == "Cant find item Glue\n");
    Ref<Ability> onChip = board.field->AddLayer("Film", *board.At(1, 0)), onCell = board.field->AddLayer("Film", *board.Cell(1, 0));
    CHECK(onChip->object->Parent() == board.At(1, 0)->object);
    for (auto& layer : {onChip, onCell}) {
        FieldAssistant::RemoveLayer(*layer);
        CHECK(layer->X() == 1);
        CHECK_FALSE(layer->GetRoot());
    }
    board.Frame();
    CHECK_FALSE(onChip);
    CHECK(board.At(1, 0)->EmptyAbilityList());

    Ability* last = board.field->AddLayer("Film", *board.At(1, 0));
    last->object->SetParent(nullptr, Keep::WorldPlace);
    board.At(1, 0)->HideChip();
    board.Frame();
    CHECK(last->X() == 1);
}

TEST_CASE("a match reaches its four neighbours once a frame, also across walls, but nobody who was matched himself") {
    CellSign wall;
    wall.sign = "b", wall.id = 1, wall.borderLeft = true;
    Board board("AAA\nAbA\nAAA", {wall});
    Film* films[5];
    CellOffset cells[] = {{1, 0}, {0, 1}, {2, 1}, {1, 2}, {0, 0}};
    for (int i = 0; i < 5; ++i) board.Cell(cells[i].x, cells[i].y)->AddAbility(films[i] = Make<Film>(), SetParent::Yes);
    board.Frame();
    board.Cell(1, 0)->ProcessMatch(true, true, false);
    board.Cell(1, 0)->ProcessMatch(true, true, false);   // nothing new in this frame
    board.Cell(1, 1)->ProcessMatch(true, true, false);
    board.Cell(1, 1)->ProcessMatchNear(1);
    CHECK(films[0]->heard == "+focus match ");
    CHECK(films[1]->heard == "+focus near1 ");
    CHECK(films[3]->heard == "+focus near1 ");
    CHECK(films[4]->heard == "+focus near0 ");
    board.Frame();
    board.At(0, 2)->SetLockMatchNear(true);
    board.Cell(0, 2)->ProcessMatch(true, true, false);
    CHECK(films[1]->heard == "+focus near1 ");
}

TEST_CASE("what lies in a cell takes hits in its order: block, chip, grass; only soft chips mind their neighbours") {
    Board board("ABC");
    Crate* crate = Make<Crate>();
    Ref<Chip> first = board.At(0, 0), second = board.At(1, 0), third = board.At(2, 0);
    board.Cell(0, 0)->SetBlock(crate);
    board.Frame();
    board.Cell(0, 0)->ProcessMatch(true, true, false);
    board.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire);
    board.Cell(1, 0)->ProcessMatchNear(1);
    CHECK(crate->heard == "match explode ");
    CHECK(board.Cell(0, 0)->ProcessBooster({}));
    board.Settle();
    board.Cell(1, 0)->ProcessMatchNear(1);
    CHECK(crate->heard == "match explode explode near1 ");
    board.Settle();
    CHECK(first);
    CHECK(third);
    third->friable = true;
    board.Cell(1, 0)->ProcessMatchNear(1);
    board.Settle();
    CHECK_FALSE(third);

    Lawn* lawn = Make<Lawn>();
    board.Cell(1, 0)->SetJelly(lawn);
    board.Cell(1, 0)->ProcessExplode(Interact::Explosion::Fire);   // the chip takes it
    CHECK(lawn->blasts == 0);
    board.Settle();
    CHECK_FALSE(second);
    board.Cell(1, 0)->ProcessExplode(Interact::Explosion::Fire);
    CHECK(lawn->blasts == 1);
    CHECK_FALSE(board.Cell(2, 0)->ProcessBooster({}));
}

TEST_CASE("a wall cuts the way there and back; a corner only between two walls") {
    Board board("AAA\nAAA\nAAA");
    Slot* middle = board.Cell(1, 1);
    auto links = [&] {
        std::string open;
        for (Side side : Utils::allSides) {
            Slot* near = board.field->GetNearSlot(1, 1, side);
            CHECK((near == (*middle)[side]) == (near->GetNearSlot(Utils::MirrorSide(side)) == middle));
            open += (*middle)[side] ? '1' : '0';
        }
        return open;   // Top Bottom Right Left TopLeft TopRight BottomRight BottomLeft
    };
    CHECK(links() == "11111111");
    middle->SetWall(Side::Left);
    CHECK(links() == "11101111");
    middle->SetWall(Side::Top);
    CHECK(links() == "01100111");
}

TEST_CASE("a chip that changes its cell leaves the old one, and the board's numbers follow") {
    Board board("AB");
    Slot *left = board.Cell(0, 0), *right = board.Cell(1, 0);
    Chip *cherry = left->GetChip(), *apple = right->GetChip();
    int changes = board.session->changes;
    right->SetChip(cherry);
    CHECK_FALSE(left->GetChip());
    CHECK_FALSE(apple->parentSlot);
    CHECK(cherry->prevSlot == left->slotForChip);
    CHECK(board.field->field->chips(0, 0) == -1);
    CHECK(board.field->field->chips(1, 0) == 0);
    right->SetChip(nullptr);
    CHECK(board.field->field->chips(1, 0) == -1);
    CHECK(board.session->changes == changes + 2);
}

TEST_CASE("lines are counted from any of their cells") {
    Board board(
        "A..CC\n"
        "AB.CA\n"
        "AAACB");
    struct Row {
        int x, y, count;
        bool h, v;
    };
    for (auto [x, y, count, h, v] :
         {Row{0, 0, 5, true, true}, {1, 0, 3, true, false}, {0, 1, 3, false, true}, {3, 1, 3, false, true}}) {
        CAPTURE(x);
        CAPTURE(y);
        auto line = board.Cell(x, y)->slotForChip->MatchAnaliz();
        REQUIRE(line);
        CHECK(line->count == count);
        CHECK(line->potencial == count);
        CHECK(line->h == h);
        CHECK(line->v == v);
    }
    CHECK_FALSE(board.Cell(4, 2)->slotForChip->MatchAnaliz());
    CHECK_FALSE(board.Cell(1, 1)->slotForChip->MatchAnaliz());
    board.At(1, 0)->powerId = 2;
    CHECK(board.Cell(2, 0)->slotForChip->MatchAnaliz()->potencial == 14);
    board.At(0, 0)->SetLockMatch(true);
    CHECK_FALSE(board.Cell(1, 0)->slotForChip->MatchAnaliz());
}
