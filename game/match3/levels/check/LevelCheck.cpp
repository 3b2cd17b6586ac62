/*
 * Runs the groups of rules one after another over a single LevelCheck, which carries the level,
 * its row and the list of mistakes. No group's result is looked at before the next starts, so one
 * run can report mistakes of several kinds. The cell queries turn raw fields, older text fields
 * among them, into what the rules ask about. IsPutOutOfPlay builds on most of these queries.
 */
#include "game/match3/levels/check/LevelCheck.h"

#include <algorithm>
#include <cctype>

#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/levels/LevelsBalance.h"

using Piece = Match3Engine::Constants;

std::vector<LevelMistake> FindMistakes(const FieldData& level, const LevelBalance* row) {
    LevelCheck check(level, row);
    for (auto rules : {CheckBoard, CheckSupplyOfFruit, CheckWays, CheckColours, CheckGoals, CheckRow}) rules(check);
    // A member of a local object is not moved by itself on return; without std::move the whole
    // list would be copied.
    return std::move(check.mistakes);
}

// --- cells

static bool HasBlock(const CellData& cell) { return cell.blockFull || !cell.oldBlockFull.empty(); }

// A block is either stone or crate, never both: any sign of rock makes it stone, and HasCrate
// takes the rest.
bool LevelCheck::HasStone(const CellData& cell) { return HasBlock(cell) && (cell.rock || !cell.oldRock.empty()); }
bool LevelCheck::HasCrate(const CellData& cell) { return HasBlock(cell) && !HasStone(cell); }
bool LevelCheck::HasRainbow(const CellData& cell) { return cell.bombPower >= 5 && cell.bombPower != Piece::SwapRocket; }

bool LevelCheck::StaysForEver(const CellData& cell) {
    return (cell.water && !cell.whole) || cell.isFruitBox || cell.id == Piece::RiddleBox;
}

int LevelCheck::ChipOf(const CellData& cell) {
    const int id = FieldAssistant::GetChipId(cell);
    // This marker wins over bombPower, so a cell that has it counts as without a chip even if a
    // bomb is set.
    if (id == Piece::FieldGeneration::IGNORE_CHIP_MAP_CONST) return kNoChip;
    if (cell.bombPower == Piece::SwapRocket) return Piece::SwapRocket;
    if (HasRainbow(cell)) return Piece::Rainbow;
    // Only 1 to 4 are left here, as higher values went out above. A bombPower of 3 gives Bomb_R0 +
    // 2, in step with the radius of 2 from BombOf.
    if (cell.bombPower > 0) return Piece::Bomb_R0 + cell.bombPower - 1;
    return id == Piece::FieldGeneration::RANDOM_CHIP_MAP_CONST ? kRandomFruit : id;
}

bool LevelCheck::IsFruit(int id) const {
    return std::ranges::any_of(level.fruits, [id](const Fruit& fruit) { return fruit.num == id && fruit.probability > 0; });
}

// Large things hang on their upper left cell.
static bool IsUnderLargeThing(const LevelCheck& check, int x, int y) {
    // Rows count from the bottom, so a thing reaches right and down from its cell, and only cells
    // to the left and above can cover this one. One of 2 x 2 at 3 5 covers 4 4, since 3 + 2 > 4
    // and 5 - 2 < 4.
    for (int left = 0; left <= x; ++left)
        for (int top = y; top < check.height; ++top) {
            const CellData& cell = check.At(left, top);
            const bool isLarge = cell.fruit == Piece::MultiSlotBlock || cell.id == Piece::Pumpkin;
            if (isLarge && left + cell.width > x && top - cell.height < y) return true;
        }
    return false;
}

bool LevelCheck::IsPutOutOfPlay(int x, int y) const {
    const CellData& cell = At(x, y);
    const int chip = ChipOf(cell);
    return HasBlock(cell) || HasEarth(cell) || StaysForEver(cell) || cell.water || cell.yogurt > 0 || cell.ladyBug > 0 || cell.locks > 0 || cell.ice > 0 ||
           chip == Piece::ColoredItem || cell.fruit == Piece::ColorBottle || cell.fruit == Piece::BidirectionalDrill || IsUnderLargeThing(*this, x, y);
}

// The cells must be direct neighbours. Either of them may hold the wall between them, so both
// sides are asked.
bool LevelCheck::IsWalled(int x, int y, int toX, int toY) const {
    if (y == toY) {
        const int left = std::min(x, toX);
        return At(left, y).borderRight || At(left + 1, y).borderLeft;
    }
    const int below = std::min(y, toY);
    return At(x, below).borderUpper || At(x, below + 1).borderDown;
}

bool LevelCheck::IsTimed() const { return row && row->steps <= 0 && row->time > 0; }

bool ReadColours(const std::string& text, std::vector<int>& colours) {
    colours.clear();
    size_t at = 0;
    while (at < text.size() && std::isdigit(static_cast<unsigned char>(text[at]))) {
        size_t length = 0;
        // Six characters at most keep std::stoi from overflowing. A longer number is cut, and its
        // next digit then fails as a missing comma.
        colours.push_back(std::stoi(text.substr(at, 6), &length));
        at += length;
        // Only a number at the very end succeeds, so "1,4" is accepted while "1," and an empty
        // text are not. On false, `colours` may still hold the numbers read so far.
        if (at == text.size()) return true;
        if (text[at++] != ',') return false;
    }
    return false;
}
