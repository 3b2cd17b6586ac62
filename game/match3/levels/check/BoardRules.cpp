// What may lie in a cell, and what may not lie there together.

#include <algorithm>
#include <set>

#include "game/match3/board/Constants.h"
#include "game/match3/levels/check/LevelCheck.h"

using Piece = Match3Engine::Constants;

static constexpr int kLongestSide = 9;

// A cell holds one of these.
static constexpr struct {
    const char* name;
    bool (*isThere)(const CellData& cell);
} kFillings[] = {
    {"a crate or stone", [](const CellData& cell) { return LevelCheck::HasCrate(cell) || LevelCheck::HasStone(cell); }},
    {"a bush", [](const CellData& cell) { return cell.ladyBug > 0; }},
    {"a flowerbed", [](const CellData& cell) { return cell.isFruitBox; }},
    {"water", [](const CellData& cell) { return cell.water; }},
    {"earth", [](const CellData& cell) { return LevelCheck::HasEarth(cell); }},
    {"a bottle", [](const CellData& cell) { return cell.fruit == Piece::ColorBottle; }},
    {"a drill", [](const CellData& cell) { return cell.fruit == Piece::BidirectionalDrill; }},
    {"a large crate", [](const CellData& cell) { return cell.fruit == Piece::MultiSlotBlock; }},
};

// Fruit, random fruit, Water and the four bombs pass whatever the list says, so `others` holds
// just what a layer allows besides. Ice and ropes share this base and differ in their lists alone.
static bool IsAmong(int chip, std::initializer_list<int> others) {
    const bool isFruit = chip == LevelCheck::kRandomFruit || (chip >= Piece::Cherry && chip <= Piece::Raspberry) || chip == Piece::Water;
    const bool isBomb = chip >= Piece::Bomb_R0 && chip <= Piece::Bomb_R3;
    return isFruit || isBomb || std::ranges::count(others, chip) > 0;
}

static void CheckFillings(LevelCheck& check, int x, int y, const CellData& cell) {
    const char* first = nullptr;
    for (auto& filling : kFillings) {
        if (!filling.isThere(cell)) continue;
        if (first) check.Complain(x, y, "it cannot hold {} and {}", first, filling.name);
        // The later filling takes over as `first`, so each complaint names two neighbours in the
        // order of kFillings. A cell with a crate, water and earth gives two complaints, crate
        // with water and water with earth, not three.
        first = filling.name;
    }
    if (cell.yogurt > 0 && cell.ladyBug > 0) check.Complain(x, y, "honey and a bush cannot share it");
    // Water with `whole` set does not count as staying for ever, so grass is accepted there.
    if (cell.leaf > 0 && LevelCheck::StaysForEver(cell)) check.Complain(x, y, "nobody can mow the grass under what stays for ever");
}

static void CheckLayers(LevelCheck& check, int x, int y, const CellData& cell) {
    const int chip = LevelCheck::ChipOf(cell);
    // 0 means no ice and passes; the message names only the values that make sense when there is
    // some. Ropes below work the same way.
    if (cell.ice < 0 || cell.ice > 3) check.Complain(x, y, "ice is 1 to 3 thick, not {}", cell.ice);
    if (cell.ice > 0 && !IsAmong(chip, {Piece::GsChipType::Acorn, Piece::GsChipType::ColorBlock, Piece::GsChipType::Cap, Piece::Rainbow}))
        check.Complain(x, y, "ice lies only on fruit, acorns, caps, bombs and rainbows");
    if (cell.locks < 0 || cell.locks > 2) check.Complain(x, y, "there are ropes of 1 and 2, not of {}", cell.locks);
    if (cell.locks > 0 && !IsAmong(chip, {Piece::GsChipType::Acorn, Piece::GsChipType::ColorBlock, Piece::GsChipType::Juice, Piece::GsChipType::Cap}))
        check.Complain(x, y, "ropes hold only fruit, acorns, jam, caps and bombs");
}

// Lines of four leave bombs: is there room for one?
static bool HasRoomForFour(const LevelCheck& check) {
    // The run below may step one cell past the right or upper edge, so Exists has to come first
    // and to answer false out there. IsPutOutOfPlay is then asked only about cells of the board.
    auto isFree = [&](int x, int y) { return check.Exists(x, y) && !check.IsPutOutOfPlay(x, y); };
    for (int y = 0; y < check.height; ++y)
        for (int x = 0; x < check.width; ++x)
            for (auto [dx, dy] : {std::pair(1, 0), std::pair(0, 1)}) {
                // Looking right and up is enough, because each line is found from its left or
                // lower end. On a board 9 wide, a start at x = 6 counts 6, 7 and 8, stops at 9
                // with a length of 3 and fails.
                int length = 0;
                while (length < 4 && isFree(x + dx * length, y + dy * length)) ++length;
                if (length == 4) return true;
            }
    return false;
}

static void CheckStrength(LevelCheck& check, int x, int y, const CellData& cell, bool hasBombs) {
    const bool isBlock = LevelCheck::HasCrate(cell) || LevelCheck::HasStone(cell) || cell.fruit == Piece::MultiSlotBlock;
    if (isBlock && (cell.boxLevel < 1 || cell.boxLevel > 3)) check.Complain(x, y, "boxLevel is 1 to 3, not {}", cell.boxLevel);
    // Stone of level 1 passes on a board without bombs; only level 2 and up depends on hasBombs,
    // which holds for the whole board and not for this cell.
    if (LevelCheck::HasStone(cell) && cell.boxLevel > 1 && !hasBombs) check.Complain(x, y, "thick stone needs a bomb, and this board has no room for one");
    if (cell.id == Piece::HeartBox && cell.hp > 1 && !hasBombs) check.Complain(x, y, "a heart in stone needs a bomb, and this board has no room for one");
}

static void CheckBuried(LevelCheck& check, int x, int y, const CellData& cell) {
    if (cell.mud > 0 && cell.bombPower > 4) check.Complain(x, y, "the earth hides bombs of 1 to 4, not {}", cell.bombPower);
    // The test of bombs stands above this return, since they can be buried without coins. Only
    // exactly 0 leaves here, so that a negative number still gets its complaint below.
    if (cell.coins == 0) return;
    if (cell.coins < 1 || cell.coins > 3) check.Complain(x, y, "the earth hides 1 to 3 coins, not {}", cell.coins);
    if (cell.mud <= 0) check.Complain(x, y, "coins need earth (mud) around them");
    // What the earth hides may be written in the text of oldMud or in bombPower, so both are
    // looked at.
    if (cell.oldMud.find("DIAMONDS") != std::string::npos || cell.bombPower > 0) check.Complain(x, y, "the earth hides coins or something else, not both");
}

static void CheckPhotos(LevelCheck& check) {
    std::set<std::pair<int, int>> taken;
    for (const PhotoFragment& photo : check.level.photoFragments) {
        // A part covers size + 1 cells by twice as many, and an odd type stands upright. Type 2
        // has size 1 and reaches from x to x + 3 and from y to y + 1, so 4 x 2; type 3 has the
        // same size and covers 2 x 4. `right` and `top` are the last cells covered, hence the <=
        // in the loops.
        const int size = photo.type / 2;
        const bool isUpright = photo.type % 2 == 1;
        const int right = photo.x + (isUpright ? size : photo.type + 1), top = photo.y + (isUpright ? 2 * size + 1 : size);
        for (int x = photo.x; photo.type >= 0 && x <= right; ++x)
            for (int y = photo.y; y <= top; ++y) {
                if (!check.Exists(x, y)) check.Complain("photoFragments", "the part at {} {} needs the cell {} {}", photo.x, photo.y, x, y);
                else if (check.At(x, y).leaf <= 0) check.Complain(x, y, "there must be grass over a part of the photo");
                // The set is shared by all photos and also takes cells that failed the tests
                // above, so an overlap is reported in addition to a missing cell or missing grass.
                if (!taken.emplace(x, y).second) check.Complain(x, y, "two parts of photos lie here");
            }
    }
}

void CheckBoard(LevelCheck& check) {
    if (check.width > kLongestSide || check.height > kLongestSide)
        check.Complain("rows", "the board is {} x {}, and {} x {} at most fit", check.width, check.height, kLongestSide, kLongestSide);
    // `line` must stay a reference into the vector, because the row number comes from its address.
    // It counts from 1 in stored order, unlike the y of cells, which counts from 0 at the bottom.
    for (const LineData& line : check.level.lines)
        if (line.Count() != check.width)
            check.Complain("rows", "row {} has {} cells, the first one {}", &line - check.level.lines.data() + 1, line.Count(),
                           check.width);
    if (!check.level.replacedSigns.empty()) check.Complain("signs", "'{}' have a meaning of their own already", check.level.replacedSigns);
    // Found once before the walk, since one bomb anywhere serves every stone. A bomb that lies in
    // a cell from the start is enough, even on a board too cramped for a line of four.
    const bool hasBombs = check.Count([](const CellData& cell) { return cell.bombPower > 0; }) > 0 || HasRoomForFour(check);
    check.EachCell([&](int x, int y, const CellData& cell) {
        CheckFillings(check, x, y, cell);
        CheckLayers(check, x, y, cell);
        CheckStrength(check, x, y, cell, hasBombs);
        CheckBuried(check, x, y, cell);
    });
    CheckPhotos(check);
}
