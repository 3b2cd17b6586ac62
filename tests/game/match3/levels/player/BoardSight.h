#pragma once

#include <set>
#include <utility>
#include <vector>

#include "engine/base/Object.h"
#include "game/match3/board/Solution.h"

class Chip;
class CollectLevelLogic;
class SceneObject;
class Slot;
struct FieldData;

// The board as a player sees it who knows what the level wants: how much is gained where something is hit. It knows
// pieces by their names and by the ids of the goals, so that it also sees those that the game gets later.
class BoardSight {
 public:
    // Balls and eggs, which want a match of their own colour beside them. All are there from the beginning.
    using Painted = std::vector<std::pair<Ref<Chip>, int>>;
    static Painted FindPainted(const FieldData& level);

    BoardSight(const CollectLevelLogic& level, const Painted& painted);

    // Of a line, with what lies under and beside its fruit. Each cell counts once.
    int WorthOf(const Move& move) const;
    // Of a cell that a bomb or a rocket hits.
    int WorthOf(const Slot* slot) const;

 private:
    static constexpr int kFruit = 1, kObstacle = 1, kWanted = 3, kWay = 2;

    bool Wants(int goal) const { return openGoals.contains(goal); }
    int WorthOfFruit(int id) const { return Wants(id) ? kWanted : kFruit; }
    int WorthBelow(const Slot& slot) const;    // grass, and the way of what travels down
    static int Urgency(const Slot& slot);      // of a lizard that climbs there
    int WorthBeside(const Slot& slot, int fruit) const;   // what a line of that fruit next to it hits
    int WorthOfPiece(const SceneObject& piece) const;

    std::set<int> openGoals;   // also of machines that want to be fed
    const Painted& painted;
};
