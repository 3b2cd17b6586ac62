// What comes in, and how long the level lasts.

#include <algorithm>
#include <set>

#include "game/match3/board/Constants.h"
#include "game/match3/levels/LevelsBalance.h"
#include "game/match3/levels/check/LevelCheck.h"

using Piece = Match3Engine::Constants;

// A repeat counts once among the kinds: one fruit listed twice beside two others makes three
// kinds, so both the repeat and the low count are reported. A number that is no fruit still counts
// as a kind. Weights of exactly 50 and 200 pass.
static void CheckFruits(LevelCheck& check) {
    constexpr int kFewest = 4, kMost = 6, kLightest = 50, kHeaviest = 200;
    std::set<int> kinds;
    for (const Fruit& fruit : check.level.fruits) {
        const bool isFruit = (fruit.num >= Piece::Cherry && fruit.num <= Piece::Raspberry) || fruit.num == Piece::Water;
        if (!isFruit) check.Complain("fruits", "{} is no fruit", fruit.num);
        if (!kinds.insert(fruit.num).second) check.Complain("fruits", "{} is there twice", fruit.num);
        if (fruit.probability < kLightest || fruit.probability > kHeaviest)
            check.Complain("fruits", "the weight of {} is {}, and must be {} to {}", fruit.num, fruit.probability, kLightest, kHeaviest);
    }
    if (const int count = static_cast<int>(kinds.size()); count < kFewest || count > kMost)
        check.Complain("fruits", "{} to {} kinds come into a level, not {}", kFewest, kMost, count);
}

// Extras are drawn before fruit. From 100 on none of it would come.
static void CheckExtras(LevelCheck& check) {
    const FieldData& level = check.level;
    // Levels with another chipset are not held to this limit.
    if (level.chipset != ChipsetVersion::Default) return;
    constexpr int kMost = 40;
    // The chances add up over all sources: jam 10, nuts 10, corn 10 and one item with 10 make 40,
    // which is reported, while 39 passes.
    int chance = level.jam.chance + level.nuts.chance + level.cornSettings.chance;
    for (const CollectibleItem& item : level.collectibleItems) chance += item.chance;
    if (chance >= kMost)
        check.Complain("fruits",
                       "the chances of all extras (jam, nuts, cornSettings, collectibleItems) are {} together, and must be below {}",
                       chance, kMost);
}

void CheckRow(LevelCheck& check) {
    CheckFruits(check);
    CheckExtras(check);
    const LevelBalance* row = check.row;
    // Coins, steps and time are read from the row, so without one the check ends here. The rules
    // for fruits and extras need no row and have run by then.
    if (!row) return check.Complain("row", "the level has none in Match3Levels.xml");
    constexpr int kFewestMoves = 14, kMostMoves = 40, kShortestTime = 60;
    if (row->coins <= 0) check.Complain("row", "a won level pays coins");
    // 14 and 40 both pass. In a timed level the steps are not looked at.
    if (!check.IsTimed() && (row->steps < kFewestMoves || row->steps > kMostMoves))
        check.Complain("row", "steps are {}, and must be {} to {}", row->steps, kFewestMoves, kMostMoves);
    // The rest is for levels with a clock, where 60 is the least time that passes.
    if (!check.IsTimed()) return;
    if (row->time < kShortestTime) check.Complain("row", "time is {}, and must be {} or more", row->time, kShortestTime);
    check.EachCell([&](int x, int y, const CellData& cell) {
        const int chip = LevelCheck::ChipOf(cell);
        if (chip == Piece::GsChipType::Cap || chip == Piece::IceBomb || cell.lizardBirth)
            check.Complain(x, y, "caps, lizards and ice bombs count moves, and this level has a clock");
    });
}
