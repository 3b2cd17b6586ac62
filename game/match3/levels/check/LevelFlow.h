#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "game/match3/board/Field.h"
#include "game/match3/levels/check/LevelCheck.h"

// The ways that things take down a level: straight, round a corner, through portals and on belts.
class LevelFlow {
 public:
    using Cell = std::pair<int, int>;
    using Test = std::function<bool(int x, int y)>;
    enum class Pushed { No, Sideways };   // players swap what they want to bring down

    // `isClosed` says where nothing gets in.
    LevelFlow(const LevelCheck& check, Test isClosed, Pushed pushed = Pushed::No) : check(check), isClosed(std::move(isClosed)), pushed(pushed) {}

    Grid<bool> ReachFrom(const std::vector<Cell>& starts) const;

 private:
    std::vector<Cell> NextOf(Cell from) const;
    bool SlidesTo(Cell from, Cell to) const;

    const LevelCheck& check;
    const Test isClosed;
    const Pushed pushed;
};

std::vector<LevelFlow::Cell> FindBirths(const LevelCheck& check);
