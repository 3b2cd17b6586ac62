#pragma once

#include <set>

#include "game/match3/board/Solution.h"

class CollectLevelLogic;
class SceneObject;
class Slot;

// The board as a player sees it who knows what the level wants: how much is gained where something is hit. It knows
// pieces by their names and by the ids of the goals, so that it also sees those that the game gets later.
class BoardSight {
 public:
    explicit BoardSight(const CollectLevelLogic& level);

    // Of a line, with what lies under and beside its fruit. Each cell counts once.
    int WorthOf(const Move& move) const;
    // Of a cell that a bomb or a rocket hits.
    int WorthOf(const Slot* slot) const;

 private:
    static constexpr int kFruit = 1, kObstacle = 1, kWanted = 3, kWay = 2;

    bool Wants(int goal) const { return openGoals.contains(goal); }
    int WorthOfFruit(int id) const { return Wants(id) ? kWanted : kFruit; }
    int WorthBelow(const Slot& slot) const;    // grass, and the way of what travels down
    int WorthBeside(const Slot* slot, int fruit) const;   // what a line next to it hits
    int WorthOfPiece(const SceneObject& piece) const;

    std::set<int> openGoals;                   // also of machines that want to be fed
};
