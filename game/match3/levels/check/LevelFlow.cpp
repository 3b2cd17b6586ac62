/*
 * Finds the cells that a thing can come to in a level, by filling outward from its starts.
 * ReachFrom takes a cell off its list, asks NextOf where one move leads from there, and enters
 * what is open and new; NextOf asks SlidesTo about the two diagonals. FindBirths gives the starts
 * for things that come in where fruit does. The level is held by reference, so it must outlive the
 * flow.
 */
#include "game/match3/levels/check/LevelFlow.h"

std::vector<LevelFlow::Cell> FindBirths(const LevelCheck& check) {
    std::vector<LevelFlow::Cell> births;
    check.EachCell([&](int x, int y, const CellData& cell) {
        if (cell.birth) births.emplace_back(x, y);
    });
    return births;
}

// Past a corner, unless walls close it; never out of a portal's entrance or into its exit, nor where fruit is born.
bool LevelFlow::SlidesTo(Cell from, Cell to) const {
    auto [x, y] = from;
    auto [toX, toY] = to;
    if (check.At(x, y).rabbitHole < 0 || check.At(toX, toY).rabbitHole > 0 || check.At(toX, toY).birth) return false;
    const bool isSideShut = check.IsWalled(x, y, toX, y), isBelowShut = check.IsWalled(x, y, x, toY);
    const bool isOverTargetShut = check.IsWalled(toX, toY, toX, y), isBesideTargetShut = check.IsWalled(toX, toY, x, toY);
    return !(isSideShut && (isBelowShut || isBesideTargetShut)) && !(isOverTargetShut && isBesideTargetShut);
}

std::vector<LevelFlow::Cell> LevelFlow::NextOf(Cell from) const {
    auto [x, y] = from;
    const CellData& cell = check.At(x, y);
    std::vector<Cell> next;
    // Row 0 is at the bottom. With whole water in rows 4 and 3, a thing in row 5 gets 4, 3 and 2
    // as next cells, even if `isClosed` then refuses the water itself.
    for (int below = y - 1; below >= 0 && check.Exists(x, below) && !check.IsWalled(x, below + 1, x, below); --below) {
        next.emplace_back(x, below);
        if (!(check.At(x, below).water && check.At(x, below).whole)) break;   // through such water it falls on
    }
    for (int side : {-1, 1}) {
        if (y > 0 && SlidesTo(from, {x + side, y - 1})) next.emplace_back(x + side, y - 1);
        if (pushed == Pushed::Sideways && !check.IsWalled(x, y, x + side, y)) next.emplace_back(x + side, y);
    }
    check.EachCell([&](int toX, int toY, const CellData& to) {
        // Entrance -2 leads to exit 2, but not back.
        if (cell.rabbitHole < 0 && to.rabbitHole == -cell.rabbitHole) next.emplace_back(toX, toY);
        if (cell.streamNum > 0 && to.streamNum == cell.streamNum) next.emplace_back(toX, toY);
    });
    return next;
}

Grid<bool> LevelFlow::ReachFrom(const std::vector<Cell>& starts) const {
    Grid<bool> reached(check.width, check.height);
    std::vector<Cell> waiting;
    auto enter = [&](Cell cell) {
        auto [x, y] = cell;
        // Exists comes first: from column 0 NextOf may offer column -1. A cell is marked as it
        // enters, so it waits once at most, and rings of belts and portals come to an end.
        if (!check.Exists(x, y) || reached(x, y) || isClosed(x, y)) return;
        reached(x, y) = true;
        waiting.push_back(cell);
    };
    for (Cell start : starts) enter(start);
    while (!waiting.empty()) {
        const Cell from = waiting.back();
        waiting.pop_back();
        for (Cell next : NextOf(from)) enter(next);
    }
    return reached;
}
