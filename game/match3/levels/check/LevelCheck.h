#pragma once

#include <fmt/format.h>

#include <string>
#include <utility>
#include <vector>

#include "game/match3/board/LevelData.h"

struct LevelBalance;

// Why a level cannot be played or won as its author meant it.
struct LevelMistake {
    std::string place;    // "cell 3 4", counted as stories do, or the field that is wrong
    int storedRow = -1;   // of the cell, from the top
    std::string reason;
};

// Finds them from the level's data alone, so that it knows pieces before the game has them. The row of the table may be
// missing, which is a mistake, too.
std::vector<LevelMistake> FindMistakes(const FieldData& level, const LevelBalance* row);

// The level as its rules look at it. Columns count from the left, rows from the bottom, both from 0.
class LevelCheck {
 public:
    LevelCheck(const FieldData& level, const LevelBalance* row) : level(level), row(row), width(level.width()), height(level.height()) {}

    const FieldData& level;
    const LevelBalance* const row;
    const int width, height;
    std::vector<LevelMistake> mistakes;

    const CellData& At(int x, int y) const { return level.GetCell(x, height - 1 - y); }
    bool Exists(int x, int y) const { return At(x, y).exists || At(x, y).water; }
    template <class Visit>
    void EachCell(Visit&& visit) const {   // visit(x, y, cell), only cells that exist
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                if (Exists(x, y)) visit(x, y, At(x, y));
    }
    template <class Test>
    int Count(Test&& test) const {
        int count = 0;
        EachCell([&](int, int, const CellData& cell) { count += static_cast<int>(test(cell)); });
        return count;
    }

    template <class... Values>
    void Complain(const char* field, fmt::format_string<Values...> reason, Values&&... values) {
        mistakes.push_back({field, -1, fmt::format(reason, std::forward<Values>(values)...)});
    }
    template <class... Values>
    void Complain(int x, int y, fmt::format_string<Values...> reason, Values&&... values) {
        mistakes.push_back({fmt::format("cell {} {}", x, y), height - 1 - y, fmt::format(reason, std::forward<Values>(values)...)});
    }

    // --- what the data say of a cell
    static bool HasCrate(const CellData& cell);      // of wood
    static bool HasStone(const CellData& cell);
    static bool HasEarth(const CellData& cell) { return cell.mud > 0 || !cell.oldMud.empty(); }
    static bool StaysForEver(const CellData& cell);  // nothing takes away what fills it
    static int ChipOf(const CellData& cell);         // its id; kRandomFruit; or kNoChip
    static constexpr int kRandomFruit = -1, kNoChip = -2;
    static int BombOf(const CellData& cell) { return cell.bombPower >= 1 && cell.bombPower <= 4 ? cell.bombPower - 1 : -1; }   // its radius
    static bool HasRainbow(const CellData& cell);

    bool IsFruit(int id) const;                      // one that comes into this level
    bool IsPutOutOfPlay(int x, int y) const;         // closed at the start, also by something larger that lies over it
    bool IsWalled(int x, int y, int toX, int toY) const;   // between neighbours
    bool IsTimed() const;
};

// Lists such as "1,4"; false when it is written otherwise.
bool ReadColours(const std::string& text, std::vector<int>& colours);

// The rules, by what they are about.
void CheckBoard(LevelCheck& check);
void CheckSupplyOfFruit(LevelCheck& check);   // reaches it every open cell, and is there a swap?
void CheckWays(LevelCheck& check);
void CheckColours(LevelCheck& check);
void CheckGoals(LevelCheck& check);
void CheckRow(LevelCheck& check);
