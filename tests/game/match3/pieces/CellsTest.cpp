#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/belt/Transporter.h"
#include "tests/game/match3/Level.h"

TEST_CASE("grass goes layer by layer with the chips over it, and counts once") {
    Level level("gAh", {With('g', {.leaf = 1}), With('h', {.leaf = 2})});
    level.HoldFruit();
    level.Want(Match3Engine::Constants::Grass, 2);
    Ref<Jelly> thick = level.Cell(2, 0)->GetJelly();
    level.Cell(2, 0)->ProcessMatch(true, true, true);
    level.Rest();
    CHECK(thick->level == 1);
    CHECK_FALSE(level.At(2, 0));
    level.Cell(2, 0)->ProcessExplode(Interact::Explosion::Fire);   // the bare cell
    level.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire);
    level.Cell(0, 0)->ProcessExplode(Interact::Explosion::Fire);
    level.Rest();
    CHECK_FALSE(thick);
    CHECK_FALSE(level.Cell(0, 0)->GetJelly());
    CHECK(level.IsMet(Match3Engine::Constants::Grass));
}

TEST_CASE("a portal takes chips from its cell to its partner's, when that is free") {
    Level level(
        "A  CCA\n"   // with a move, so that nobody mixes them
        "B  BAC\n"
        "p     \n"
        " q    \n"
        " B    ",
        {With('p', {.fruit = 3, .rabbitHole = -1}), With('q', {.fruit = 4, .rabbitHole = 1})});
    level.Rest();
    Ref<Chip> waits = level.At(0, 2);
    CHECK(waits);   // both cells are full
    level.At(1, 0)->HideChip();
    level.Rest();
    CHECK(level.Cell(1, 1)->GetChip() == waits);
    CHECK(level.At(0, 2)->id == 1);   // and the next one waits
    CHECK(waits->EmptyAbilityList());
}

TEST_CASE("fruit above an exit waits for who comes out of it") {
    Level level(
        "AB  CCA\n"   // with a move, so that nobody mixes them
        " D  BAC\n"
        "pq     ",
        {With('p', {.fruit = 3, .rabbitHole = -1}), With('q', {.fruit = 4, .rabbitHole = 1})});
    Ref<Chip> traveller = level.At(0, 0), above = level.At(1, 2);
    for (int y : {0, 1}) level.At(1, y)->HideChip();
    level.Rest();
    CHECK(level.At(1, 0) == traveller);
    CHECK(level.At(1, 1) == above);
}

static CellSign BeltCell(char sign, int place) { return With(sign, {.fruit = place + 1, .streamNum = 1, .streamLenght = place}); }

TEST_CASE("nothing falls onto a belt that moves, however quickly its last cell is empty") {
    Level level(
        "ABA \n"
        "1234\n"
        "CCAC",   // so that nobody mixes them
        {BeltCell('1', 1), BeltCell('2', 2), BeltCell('3', 3), BeltCell('4', 4)});
    Ref<Chip> above = level.At(2, 2), last = level.At(3, 1);
    last->animController = nullptr;   // it needs no time to vanish
    SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - 1);
    level.world.RunFor(3);
    CHECK(level.At(0, 1) == last);
    CHECK(level.At(2, 2) == above);
    for (auto& chip : level.field->allChips) CHECK(chip->parentSlot);
}

TEST_CASE("a belt takes its chips one cell on after each move") {
    Level level(
        "1234\n"
        "ABAB\n"
        "CCAC",   // so that nobody mixes them
        {BeltCell('1', 1), BeltCell('2', 2), BeltCell('3', 3), BeltCell('4', 4)});
    level.HoldFruit();
    std::vector<Ref<Chip>> chips;
    for (int x = 0; x < 4; ++x) chips.push_back(level.At(x, 2));
    auto place = [&](int moved) {
        for (int x = 0; x < 4; ++x) CHECK(level.At((x + moved) % 4, 2) == chips[static_cast<size_t>(x)]);
    };
    auto spend = [&](int moves) {
        for (int i = 0; i < std::abs(moves); ++i) SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - (moves > 0 ? 1 : -1));
        level.world.RunFor(3);
    };
    spend(1);
    place(1);
    spend(2);   // two quick moves are two steps
    place(3);
    spend(-1);
    place(3);
    CHECK_FALSE(ControlAssistant::IsInputLocked());

    DestroyNow(chips[1]->object);   // it lay in the first cell
    spend(1);
    for (int x = 0; x < 4; ++x) CHECK(level.At(x, 2) == chips[static_cast<size_t>(x)]);   // a gap travels, too

    SessionAssistant::SetMovesCount(0);
    level.world.RunFor(2);
    place(4);
}
