// Fruit must come everywhere while everything is still shut, and there must be something to do.

#include <algorithm>

#include "engine/base/Random.h"
#include "game/match3/board/Constants.h"
#include "game/match3/levels/check/LevelFlow.h"

using Piece = Match3Engine::Constants;

static void CheckReach(LevelCheck& check) {
    // Water that fruit falls through holds none, but does not stop it either.
    auto isClosed = [&](int x, int y) {
        const CellData& cell = check.At(x, y);
        // IsPutOutOfPlay counts all water as closed, which is right for swaps but would cut off
        // the cells below water that lets fruit through. This opens it again for the flow.
        return check.IsPutOutOfPlay(x, y) && !(cell.water && cell.whole);
    };
    // Spreads from the cells where fruit is born through everything not closed. Closed cells are
    // left out of the complaints below, as nothing is expected to arrive there yet.
    const Grid<bool> reached = LevelFlow(check, isClosed).ReachFrom(FindBirths(check));
    check.EachCell([&](int x, int y, const CellData&) {
        if (!reached(x, y) && !isClosed(x, y)) check.Complain(x, y, "no new fruit gets here while crates, ice and the like are shut");
    });
}

namespace {

// The board as it may be dealt: fruit by its weights, without ready lines.
class Deal {
 public:
    Deal(const LevelCheck& check, Random& chance) : check(check), fruit(check.width, check.height, kNone), isFree(check.width, check.height) {
        // Each chip that is no fruit gets a number of its own, -11, -12 and so on. None of them
        // equals another, a fruit or kNone, so such chips can be swapped but never form a line
        // themselves.
        int unlike = -10;
        check.EachCell([&](int x, int y, const CellData& cell) {
            const int chip = LevelCheck::ChipOf(cell);
            const bool isShut = check.IsPutOutOfPlay(x, y);
            isFree(x, y) = !isShut && chip != LevelCheck::kNoChip;
            const bool isSeen = !isShut || cell.ice > 0 || cell.locks > 0;   // through ice and ropes it makes lines
            if (!isSeen || chip == LevelCheck::kNoChip) return;
            if (chip == LevelCheck::kRandomFruit) fruit(x, y) = Draw(x, y, chance);
            else fruit(x, y) = check.IsFruit(chip) ? chip : --unlike;
        });
    }

    int CountSwaps() {
        int swaps = 0;
        // Each cell is paired only with its right and upper neighbour, so that no swap is counted
        // twice.
        for (int x = 0; x < check.width; ++x)
            for (int y = 0; y < check.height; ++y) swaps += MakesLine(x, y, x + 1, y) + MakesLine(x, y, x, y + 1);
        return swaps;
    }

 private:
    static constexpr int kNone = -5;

    int At(int x, int y) const { return fruit.Has(x, y) ? fruit(x, y) : kNone; }
    int Draw(int x, int y, Random& chance) const {
        int total = 0, drawn = kNone;
        for (const Fruit& kind : check.level.fruits) total += std::max(kind.probability, 0);
        for (int tries = 0; tries < 30 && total > 0; ++tries) {
            // Walks down the weights until the drawn number is used up. With weights 3 and 1,
            // numbers 0 to 2 give the first fruit and 3 the second. A weight of 0 or less takes
            // nothing away and so is never drawn.
            int left = chance.Below(total);
            for (const Fruit& kind : check.level.fruits)
                if ((left -= std::max(kind.probability, 0)) < 0) {
                    drawn = kind.num;
                    break;
                }
            // Cells to the left and below are dealt already, while those to the right and above
            // show only what the level fixes, through PresetAt. Refusing even one equal neighbour
            // is stricter than needed against lines of three; after 30 tries the last fruit stays
            // anyway.
            auto isSet = [&](int nearX, int nearY) { return At(nearX, nearY) == drawn || PresetAt(nearX, nearY) == drawn; };
            if (!isSet(x - 1, y) && !isSet(x + 1, y) && !isSet(x, y - 1) && !isSet(x, y + 1)) break;
        }
        return drawn;
    }
    int PresetAt(int x, int y) const {
        const int chip = check.Exists(x, y) ? LevelCheck::ChipOf(check.At(x, y)) : LevelCheck::kNoChip;
        return chip >= 0 ? chip : kNone;
    }
    bool MakesLine(int x, int y, int toX, int toY) {
        // Has must come first, because the neighbour may lie beyond the edge and the grid is read
        // right after it.
        if (!isFree.Has(toX, toY) || !isFree(x, y) || !isFree(toX, toY) || check.IsWalled(x, y, toX, toY)) return false;
        std::swap(fruit(x, y), fruit(toX, toY));
        const bool makesLine = LiesInLine(x, y) || LiesInLine(toX, toY);
        // The grid serves all the other pairs too, so the swap has to be undone before returning.
        std::swap(fruit(x, y), fruit(toX, toY));
        return makesLine;
    }
    bool LiesInLine(int x, int y) const {
        auto count = [&](int dx, int dy) {
            int length = 0;
            while (At(x + dx * (length + 1), y + dy * (length + 1)) == fruit(x, y)) ++length;
            return length;
        };
        // The cell itself is not counted, so two equal neighbours along one axis make a line of
        // three.
        return count(1, 0) + count(-1, 0) >= 2 || count(0, 1) + count(0, -1) >= 2;
    }

    const LevelCheck& check;
    Grid<int> fruit;
    Grid<bool> isFree;
};

}   // namespace

static void CheckFirstSwaps(LevelCheck& check) {
    constexpr int kDeals = 100, kFewest = 3, kGoodDeals = 20;   // small boards have some poor ones
    // Without a positive weight Draw gives kNone, which is also what At gives outside the board,
    // and LiesInLine would then count on for ever. This return keeps that from happening.
    if (std::ranges::none_of(check.level.fruits, [](const Fruit& fruit) { return fruit.probability > 0; })) return;
    // A fixed seed makes the result the same on each run for the same level.
    Random chance(1);
    int good = 0;
    for (int i = 0; i < kDeals; ++i) good += Deal(check, chance).CountSwaps() >= kFewest;
    // `good` can be printed as a percentage only because kDeals is 100. A level passes with 20
    // good deals and fails with 19.
    if (good < kGoodDeals) check.Complain("rows", "{} swaps should be possible at the start, and only {} % of all deals have them", kFewest, good);
}

void CheckSupplyOfFruit(LevelCheck& check) {
    CheckReach(check);
    CheckFirstSwaps(check);
}
