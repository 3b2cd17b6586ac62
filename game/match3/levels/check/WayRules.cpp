// Ways: portals, belts, what must come down, what climbs, the panther's path, and things larger than a cell.

#include <algorithm>
#include <map>
#include <set>

#include "game/match3/board/Constants.h"
#include "game/match3/levels/check/LevelFlow.h"

using Piece = Match3Engine::Constants;
using Cell = LevelFlow::Cell;

// Does what comes out of a portal fall straight back into it, perhaps through others? Then it never comes to rest.
static bool RunsForEver(const LevelCheck& check, const std::map<int, Cell>& portals, int entrance) {
    // Follows the fall from exit to entrance. If -1 lies at the foot of the column that exit 1
    // tops, the walk comes down to -1, `through` equals `entrance`, and the answer is true.
    int through = entrance;
    // The bound ends the search when it gets into a ring that leaves out `entrance`. That ring is
    // found when CheckPortals asks about an entrance that belongs to it.
    for (size_t jumps = 0; jumps < portals.size(); ++jumps) {
        auto exit = portals.find(-through);
        if (exit == portals.end()) return false;
        auto [x, y] = exit->second;
        // Goes down past plain cells and exits until it stands on an entrance, whose number is
        // negative. The edge of the board, a gap, a wall or something that stays for ever lets the
        // thing rest first, so there is no ring.
        while (check.At(x, y).rabbitHole >= 0) {
            if (!check.Exists(x, y - 1) || check.IsWalled(x, y, x, y - 1) || LevelCheck::StaysForEver(check.At(x, y - 1))) return false;
            --y;
        }
        through = check.At(x, y).rabbitHole;
        if (through == entrance) return true;
    }
    return false;
}

// Takes two passes, because a portal's partner may come later than the portal itself: the first
// collects, the second judges. Plain cells are counted under 0, which the second pass skips.
static void CheckPortals(LevelCheck& check) {
    std::map<int, int> count;
    std::map<int, Cell> portals;
    check.EachCell([&](int x, int y, const CellData& cell) {
        ++count[cell.rabbitHole];
        if (cell.rabbitHole != 0) portals[cell.rabbitHole] = {x, y};
    });
    check.EachCell([&](int x, int y, const CellData& cell) {
        const int hole = cell.rabbitHole;
        if (hole == 0) return;
        if (count[hole] != 1 || count[-hole] != 1) check.Complain(x, y, "portal {} needs exactly one portal {}", hole, -hole);
        // A wall between the exit and the cell above it also makes the exit a top.
        if (hole > 0 && check.Exists(x, y + 1) && !check.IsWalled(x, y, x, y + 1)) check.Complain(x, y, "the exit of a portal is the top of its column");
        if (hole < 0 && RunsForEver(check, portals, hole)) check.Complain(x, y, "what falls into portal {} comes back to it for ever", hole);
    });
}

static void CheckBelts(LevelCheck& check) {
    std::map<int, std::map<int, Cell>> belts;
    check.EachCell([&](int x, int y, const CellData& cell) {
        if (cell.streamNum <= 0) return;
        // When a place is taken already, emplace refuses the second cell and the first one stays
        // for the walk below.
        if (!belts[cell.streamNum].emplace(cell.streamLenght, Cell{x, y}).second)
            check.Complain(x, y, "belt {} has its place {} twice", cell.streamNum, cell.streamLenght);
        const int chip = LevelCheck::ChipOf(cell);
        if (chip == LevelCheck::kNoChip || chip == Piece::Empty) check.Complain(x, y, "each place of a belt holds fruit at the start");
        const bool isBlocked = LevelCheck::HasCrate(cell) || LevelCheck::HasStone(cell);
        if (cell.rabbitHole != 0 || isBlocked || cell.yogurt > 0 || cell.locks > 0) check.Complain(x, y, "no portal, block, honey or rope lies on a belt");
    });
    // The map sorts places by number, so one walk finds a gap. Places 1, 2, 4 are reported at the
    // cell of 4 as lacking 3, and the rest of that belt is left alone, since later places would
    // all be off.
    for (auto& [number, places] : belts) {
        int expected = 1;
        const Cell* last = nullptr;
        for (auto& [place, cell] : places) {
            auto [x, y] = cell;
            if (place != expected) {
                check.Complain(x, y, "belt {} has no place {}", number, expected);
                break;
            }
            // Neighbours differ by one step in one direction: from 3,4 to 4,5 the sum is 2, so a
            // diagonal is reported. The last place need not touch the first.
            if (last && std::abs(last->first - x) + std::abs(last->second - y) != 1)
                check.Complain(x, y, "place {} of belt {} does not touch the one before it", place, number);
            last = &cell;
            ++expected;
        }
    }
}

// Jam, hats and mushrooms: wherever one appears, a way leads down to a basket.
static void CheckTravellers(LevelCheck& check) {
    const FieldData& level = check.level;
    auto isTraveller = [](int id) { return id == Piece::GsChipType::Juice || id == Piece::IceMushroom || id == Piece::SantaHat; };
    const bool comeIn = level.jam.chance > 0 ||
                        std::ranges::any_of(level.collectibleItems, [&](auto& item) { return isTraveller(item.id) && item.chance > 0; });
    // The cells where fruit is born matter if a traveller can come in during play. Those that lie
    // on the board from the beginning are added either way.
    std::vector<Cell> starts = comeIn ? FindBirths(check) : std::vector<Cell>();
    check.EachCell([&](int x, int y, const CellData& cell) {
        if (isTraveller(LevelCheck::ChipOf(cell))) starts.emplace_back(x, y);
    });
    auto isBarred = [&](int x, int y) { return LevelCheck::StaysForEver(check.At(x, y)); };
    const LevelFlow flow(check, isBarred, LevelFlow::Pushed::Sideways);
    for (auto [x, y] : starts) {
        // One fill for each start, so that the complaint can name the cell that has no way out. A
        // single fill from all of them would hide a stuck one behind one that arrives. A start
        // that is barred itself reaches nothing and is reported.
        const Grid<bool> reached = flow.ReachFrom({{x, y}});
        bool arrives = false;
        check.EachCell([&](int toX, int toY, const CellData& cell) { arrives |= cell.collector && reached(toX, toY); });
        if (!arrives) check.Complain(x, y, "from here no way leads down to a basket (collector)");
    }
}

static void CheckLizards(LevelCheck& check) {
    constexpr int kShortestClimb = 5;
    const LizardSettings& lizards = check.level.lizardSettings;
    int births = 0;
    check.EachCell([&](int x, int y, const CellData& cell) {
        if (!cell.lizardBirth) return;
        ++births;
        // Climbs to the top of the unbroken run of cells. From row 1 with cells up to row 6 the
        // climb is 5 and passes; up to row 5 it is 4 and is reported.
        int top = y;
        while (check.Exists(x, top + 1)) ++top;
        bool hasGap = false;
        // A cell that exists above the end of the run means there is a gap between them.
        for (int above = top + 1; above < check.height; ++above) hasGap |= check.Exists(x, above);
        if (top - y < kShortestClimb || hasGap) check.Complain(x, y, "a lizard climbs {} rows or more, in a column without gaps", kShortestClimb);
    });
    // A level without births, and with both numbers at 0, has no lizards and needs no further
    // rules.
    if (births == 0 && lizards.maxOnField == 0 && lizards.lizardLevelTarget == 0) return;
    if (births == 0) check.Complain("lizardSettings", "lizards need a cell with lizardBirth");
    if (births > lizards.lizardLevelTarget)
        check.Complain("lizardSettings", "{} lizards are there, and lizardLevelTarget is {}", births, lizards.lizardLevelTarget);
    if (lizards.maxOnField <= 0) check.Complain("lizardSettings", "maxOnField must be above 0, or lizards never move");
}

static void CheckPanther(LevelCheck& check) {
    std::vector<Cell> panthers;
    int path = 0, targets = 0;
    check.EachCell([&](int x, int y, const CellData& cell) {
        if (cell.id == Piece::Panther) panthers.emplace_back(x, y);
        // Counts all cells of the path, the end with its 0 included; -1 means that a cell is not
        // part of it. The walk below is measured against this number.
        path += cell.MoveDirection != -1;
        targets += cell.PantherTarget;
        if (cell.PantherTarget && cell.MoveDirection == -1) check.Complain(x, y, "the panther's target lies on its path (MoveDirection)");
        if (cell.MoveDirection != -1 && LevelCheck::StaysForEver(cell)) check.Complain(x, y, "the panther never gets past what stays for ever");
    });
    if (panthers.empty() && path == 0 && targets == 0) return;
    // With none or several there is no single cell to start the walk from.
    if (panthers.size() != 1) return check.Complain("rows", "there must be one panther, not {}", panthers.size());
    if (targets == 0) check.Complain("rows", "the panther needs a target");

    static const std::map<int, Cell> kSteps{{1, {0, 1}}, {2, {0, -1}}, {3, {1, 0}}, {4, {-1, 0}}};
    auto [x, y] = panthers.front();
    std::set<Cell> walked;
    // The order matters: Exists guards the two reads of the cell, and emplace comes last, so that
    // just cells of the path are noted. It fails on a cell walked before, which ends a circle.
    while (check.Exists(x, y) && check.At(x, y).MoveDirection != -1 && walked.emplace(x, y).second) {
        const int direction = check.At(x, y).MoveDirection;
        if (direction == 0) {
            // The end cell is in `walked` by now. With 5 cells on the path and 4 walked, one lies
            // apart and the end is reported; with 5 walked the path is whole.
            if (static_cast<int>(walked.size()) < path) check.Complain(x, y, "the panther's path ends here, before it has come to all its cells");
            return;
        }
        auto step = kSteps.find(direction);
        if (step == kSteps.end()) return check.Complain(x, y, "MoveDirection is 1 up, 2 down, 3 right, 4 left, or 0 at the end");
        x += step->second.first;
        y += step->second.second;
    }
    // The walk has left the path or met itself. A cell already in `walked` tells the circle from a
    // step onto a cell without a direction or off the board.
    check.Complain(x, y, "the panther's path {}", walked.contains({x, y}) ? "runs in a circle" : "leads here, and there is none of it");
}

// From their cell to the right and down.
static void CheckLargeThings(LevelCheck& check) {
    check.EachCell([&](int x, int y, const CellData& cell) {
        const bool isPumpkin = cell.id == Piece::Pumpkin;
        if (!isPumpkin && cell.fruit != Piece::MultiSlotBlock) return;
        const char* name = isPumpkin ? "pumpkin" : "large crate";
        if (cell.width < 1 || cell.height < 1) check.Complain(x, y, "a {} needs a width and a height", name);
        // A thing of width 2 and height 2 at 3,5 covers columns 3 and 4 in rows 5 and 4. With a
        // width or height below 1 the loops do not run, so the complaint above is the only one
        // about its size.
        for (int right = x; right < x + cell.width; ++right)
            for (int below = y; below > y - cell.height; --below) {
                if (!check.Exists(right, below)) check.Complain(x, y, "the {} reaches beyond the board, to {} {}", name, right, below);
                else if (isPumpkin && Cell{right, below} != Cell{x, y} && check.At(right, below).fruit != Piece::NoChip)
                    check.Complain(right, below, "under a pumpkin it must be empty ('-')");
            }
    });
}

// Each rule reports for itself, and one that returns early does not keep the next from running.
void CheckWays(LevelCheck& check) {
    for (auto rule : {CheckPortals, CheckBelts, CheckTravellers, CheckLizards, CheckPanther, CheckLargeThings}) rule(check);
}
