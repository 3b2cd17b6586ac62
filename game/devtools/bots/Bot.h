#pragma once

#include <functional>
#include <vector>

#include "engine/base/Routine.h"
#include "engine/scene/World.h"
#include "game/match3/board/Solution.h"

class Chip;
class CollectLevelLogic;

// Plays the level of its scene by itself: it gives every move a score, by the goals that are open and the pieces that
// lie there, and makes the best one. What it needed is written down in LevelStat, and it plays again.
class Bot : public Component {
 public:
    struct LevelLimit {
        int levelNum = 0, movesLimit = 0;
    };
    // A move, and what a power-up would reach with it.
    struct Candidate : Move {
        std::vector<Ref<Slot>> area;
        bool IsBomb() const { return powerup && solution->id == -1; }
        bool StaysInPlace() const { return fromX == toX && fromY == toY; }
    };
    using Candidates = std::vector<Candidate>;
    using SlotCondition = std::function<bool(const Slot&)>;

    static inline WorldValue<Ref<Bot>> WorkingInstance;   // that began last
    std::vector<LevelLimit> LevelsLimits;                 // of other levels it is 200
    int Loops = 1;                                        // how often a level is played again
    bool AllLevels = false;                               // then comes the next one
    float MovesDelay = 0.5f;                              // seconds of a still board after a move

    // What a piece is worth.
    int BombCost = 3;   // each chip beyond the third of a line
    int ChipCost = 3;   // that a goal wants
    int GrassCost = 3, JuiceCost = 3, BlockCost = 3, StoneCost = 3, HoneyCost = 3, FlowerbedCost = 3, BottleCost = 3;
    int IceCost = 3, JewelCost = 3, LizardFallCost = 3, LockCost = 3;

    Ref<CollectLevelLogic> collectLogic;
    int elapsed = 0;   // how often this level was completed
    int currMovesLimit = 0;

    void Work();
    Routine WorkRoutine();
    void Restart();
    void NextLevel();
    bool IsWorking() const { return isWorking; }

    // --- what could be done (BotMoves.cpp)
    Candidates FindCandidates() const;
    static Candidates FindBombMoves();
    static Candidates FindRainbowMoves();
    static const Candidate* FindBestMove(const Candidates& moves);   // the first of the best; none of none

    // --- what it would be good for (BotScores.cpp)
    void ScoreMoves(Candidates& moves) const;
    static void CalcMovesPotencialForChipsCollect(Candidates& moves, int id, int cost);
    static void CalcMovesPotencialForGnomesCollect(Candidates& moves, int cost);
    static void CalcMovesPotencialForJuiceCollect(Candidates& moves, int cost);
    static void CalcMovesPotencialForLizardFalling(Candidates& moves, int cost);
    static void CalcMovesPotencialForSimpleBlockDestroy(Candidates& moves, SlotCondition cond, int cost);   // without one: any block
    static void CalcMovesPotencialForStoneDestroy(Candidates& moves, int cost);
    static void CalcMovesPotencialForBlockDestroy(Candidates& moves, const SlotCondition& matchCond, const SlotCondition& nearMatchCond,
                                                  const SlotCondition& explodeCond, int cost);
    static void CalcMovesPotencialForIceDestroy(Candidates& moves, int cost);   // spare
    static void CalcMovesPotencialForLockDestroy(Candidates& /*moves*/, int /*cost*/) {}
    static bool IsGnomeInSlot(int x, int y);
    static void AddChipsNear(std::vector<Chip*>& chips, int x, int y, int id);
    static void AddChipIn(std::vector<Chip*>& chips, int x, int y, int id);

 private:
    void Begin();
    void Play(const Candidate& move);
    void Complete();
    RoutineHandle playing;

    Candidates refused;   // by the board as it is now
    bool isWorking = false;
};
