/*
 * Turns a goal into board cells worth hitting. Get looks the goal up in kFinders, runs its finder
 * over the board's cached pieces and lets Search::Take draw cells by chance from the result,
 * starting with those that no other rocket aims at. If that leaves fewer than asked for, the same
 * draw runs over fruit. Finders collect candidates without regard to bans; the bottle finder is
 * the exception, as it draws through Take itself.
 */
#include "game/match3/powerups/dragon/DragonTargetFinder.h"

#include <algorithm>

#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/Acorn.h"
#include "game/match3/pieces/BerriesBush.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/SimpleChip.h"
#include "game/match3/pieces/Stone.h"
#include "game/match3/pieces/bottles/ColorBottle.h"
#include "game/match3/pieces/boxes/ToyBox.h"
#include "game/match3/pieces/crate/BlockChip.h"
#include "game/match3/pieces/flower/ColoredItem.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/pieces/ice/IceMushroom.h"
#include "game/match3/pieces/lawnmower/Lawnmower.h"
#include "game/match3/pieces/lizard/Lizard.h"
#include "game/match3/pieces/painted/ColorBall.h"
#include "game/match3/pieces/painted/EasterEgg.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/pieces/panther/PantherPathAbility.h"
#include "game/match3/pieces/ropes/Lock.h"
#include "game/match3/pieces/winter/SantaHat.h"
#include "game/match3/pieces/winter/Snowflake.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"

using Piece = Match3Engine::Constants;
using Cells = std::vector<Slot*>;

namespace {

struct Search {
    int goal, count;
    const DragonTargetFinder::Aims& others;

    // upTo is the size that result may reach, not the number to add. With one cell in result, upTo
    // 3, one free cell and two banned ones, the free cell is drawn first and then one banned cell,
    // so a ban delays a cell but does not exclude it.
    void Take(Cells& result, Cells cells, size_t upTo) const {
        const auto taken = std::stable_partition(cells.begin(), cells.end(), [this](Slot* cell) { return !others.Baned(cell); });
        Cells last(taken, cells.end());
        cells.erase(taken, cells.end());
        // The size is tested anew for both groups, since a result beyond upTo would make the
        // unsigned difference wrap round.
        for (Cells* from : {&cells, &last})
            if (result.size() < upTo) Utils::RandomMigrate(result, *from, static_cast<int>(upTo - result.size()));
    }
};

// One overload for each way a piece knows its cell, so that CellsOf works for chips, their
// behaviours and immovable pieces alike. Null means that it stands in none.
Slot* CellOf(const Chip& chip) { return chip.parentSlot ? chip.parentSlot->slot.Get() : nullptr; }
Slot* CellOf(const ChipBehaviour& part) { return part.GetChip() ? CellOf(*part.GetChip()) : nullptr; }
Slot* CellOf(const Immovable& piece) { return piece.slot; }

template <class Kind, class Test>
Cells CellsOf(Test test) {
    Cells cells;
    // The cell is checked before the test, so a piece in no cell never reaches it.
    for (const Kind* piece : FieldAssistant::main->GetCachedItems<Kind>())
        if (Slot* cell = CellOf(*piece); cell && test(*piece)) cells.push_back(cell);
    return cells;
}

// --- one for each kind of goal

template <class Kind>
Cells All(const Search&) {
    return CellsOf<Kind>([](const Kind&) { return true; });
}

// Chips that are not at their end yet, as mowers that drive are.
template <class Kind>
Cells AllWhole(const Search&) {
    return CellsOf<Kind>([](const Kind& chip) { return !chip.IsDestroing(); });
}

// What wants to come down is helped by a hole under it.
template <class Kind>
Cells Below(const Search& search) {
    Cells cells;
    for (const Slot* cell : All<Kind>(search))
        if (cell->bottomSlot) cells.push_back(cell->bottomSlot);
    return cells;
}

Cells RandomChipFinder(const Search&) {
    return CellsOf<SimpleChip>([](const SimpleChip& fruit) { return !fruit.chip->IsDestroing(); });
}
Cells FruitOf(int colour) {
    return CellsOf<SimpleChip>([colour](const SimpleChip& fruit) { return fruit.cId == colour && !fruit.chip->IsDestroing(); });
}
// For fruit the goal's number is the colour itself.
Cells BerriFinder(const Search& search) { return FruitOf(search.goal); }

Cells BombFinder(const Search& search) {
    // Needs the four bomb constants to be consecutive: the goal Bomb_R2 minus Bomb_R0 gives radius
    // 2.
    return CellsOf<Bomb>([radius = search.goal - Piece::Bomb_R0](const Bomb& bomb) {
        return bomb.Radius == radius && !bomb.IsDestroing() && !bomb.IsExploding();
    });
}
Cells HoneyFinder(const Search&) {
    Cells cells;
    for (const HoneyAbility* honey : FieldAssistant::main->GetCachedItems<HoneyAbility>())
        if (honey->GetRoot()) cells.push_back(FieldAssistant::main->GetSlot(honey->X(), honey->Y()));
    return cells;
}

// The next cell of its way.
Cells PantherFinder(const Search& search) {
    Cells cells;
    for (const Slot* cell : All<Panther>(search)) {
        // A panther without a path, or with no cell ahead, adds nothing.
        const auto* path = cell->GetAbility<PantherPathAbility>();
        if (Slot* next = path ? cell->GetNearSlot(path->Direction()) : nullptr) cells.push_back(next);
    }
    return cells;
}

// Fruit that they drink, for the first of them that finds enough.
Cells ColorBottleFinder(const Search& search) {
    Cells cells;
    // The limit is shared by the bottles: with a count of 1, the first bottle that finds fruit
    // fills cells and later ones add nothing.
    for (const ColorBottle* bottle : FieldAssistant::main->GetCachedItems<ColorBottle>())
        if (bottle->slot && !bottle->Filled()) search.Take(cells, FruitOf(bottle->TargetColor), static_cast<size_t>(search.count));
    return cells;
}

// A goal needs a row here to get cells at all. Both kinds of lock share one finder, so either goal
// accepts any Lock.
constexpr struct {
    int goal;
    Cells (*find)(const Search&);
} kFinders[] = {
    {Piece::Cherry, BerriFinder},
    {Piece::Apple, BerriFinder},
    {Piece::Bilberry, BerriFinder},
    {Piece::Lemon, BerriFinder},
    {Piece::Grape, BerriFinder},
    {Piece::Raspberry, BerriFinder},
    {Piece::Water, BerriFinder},
    {Piece::Null, RandomChipFinder},
    {Piece::Nut, All<Acorn>},
    {Piece::Jam, Below<Juice>},
    {Piece::Ground, All<GroundComposite>},
    {Piece::Ladybug, All<BerriesBush>},
    {Piece::Lizard, All<Lizard>},
    {Piece::Honey, HoneyFinder},
    {Piece::Grass, All<Jelly>},
    {Piece::Bomb_R0, BombFinder},
    {Piece::Bomb_R1, BombFinder},
    {Piece::Bomb_R2, BombFinder},
    {Piece::Bomb_R3, BombFinder},
    {Piece::Rainbow, All<Rainbow>},
    {Piece::Block, AllWhole<BlockChip>},
    {Piece::Stone, All<Stone>},
    {Piece::Lawnmower, AllWhole<Lawnmower>},
    {Piece::OneLevelLock, All<Lock>},
    {Piece::TwoLevelLock, All<Lock>},
    {Piece::ColorBottle, ColorBottleFinder},
    {Piece::ColoredItem, All<ColoredItem>},
    {Piece::IceMushroom, Below<IceMushroom>},
    {Piece::SantaHat, Below<SantaHat>},
    {Piece::Snowflake, All<Snowflake>},
    {Piece::ColorBall, All<ColorBall>},
    {Piece::ToyBox, All<ToyBox>},
    {Piece::EasterEgg, All<EasterEgg>},
    {Piece::Panther, PantherFinder},
};

}   // namespace

void DragonTargetFinder::Get(Cells& result, int targetID, int count, const Aims& others) {
    const auto finder = std::ranges::find(kFinders, targetID, [](auto& each) { return each.goal; });
    // Leaves before the fruit draw, so result stays as it came and the caller can try its next
    // goal.
    if (finder == std::end(kFinders)) return;
    const Search search{targetID, count, others};
    // Counted from what result already holds: 2 cells and a count of 1 make 3, for both draws.
    const size_t wanted = result.size() + static_cast<size_t>(count);
    search.Take(result, finder->find(search), wanted);
    search.Take(result, RandomChipFinder(search), wanted);
}
