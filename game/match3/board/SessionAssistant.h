#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/World.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/board/Solution.h"

class Chip;
class IMatch3TaskLogic;
class LevelLogic;
class PoolManager;
class SlotForChip;
enum class BoosterType;

enum class Busy {
    Animate,      // chips that swap, merge or play, machines that clear lines
    Matching,     // matches, explosions, anything that destroys
    Gravity,      // chips on their way to their cells
    Processing,   // goals that are collected, long work of single pieces
};

// The level being played: its course from start to end, its lines and possible swaps, and what the board does by itself
// when it has been quiet for a while. Whoever works on the board holds one of the busy counters meanwhile, and the
// others wait:
//   auto busy = SessionAssistant::main->Hold(Busy::Matching);
class SessionAssistant : public Component {
 public:
    using Solution = ::Solution;
    using BombSolution = ::BombSolution;
    using Move = ::Move;

    static inline WorldValue<Ref<SessionAssistant>> main;
    static inline WorldValue<Ref<LevelLogic>> logic;
    // What the big moments of the level mean: its windows, its live events. The lower its priority, the earlier one is
    // asked.
    static inline WorldValue<std::vector<std::shared_ptr<IMatch3TaskLogic>>> taskLogic;

    BusyCounter animate, matching, gravity, processing;
    int changes = 0;   // of the board: a cell got, lost or changed its chip
    int lastMovementId = 0;
    bool isPlaying = false;
    bool showHint = true;   // off while a lesson has the board for itself
    bool TwoBombsSelected = false, RainbowSelected = false, RainbowAndPowerupSelected = false;   // not yet on the board

    // --- the course of the level (SessionAssistant.cpp)
    void StartSession();   // on the board that has just been built
    void PauseSession();
    void ContinueSession();   // after a pause, or a loss that was bought off
    void EndSession();
    static void Reset();   // before a board is built
    static inline WorldValue<Event<>> OnSessionStart;

    // --- is the board quiet? Each of these needs play to be on.
    [[nodiscard]] BusyHold Hold(Busy busy);
    static bool IsPlaying() { return main && main->isPlaying; }
    bool CanISeachSolutions() const { return isPlaying && animate == 0; }
    bool CanIGravity() const { return isPlaying && animate == 0 && matching == 0; }
    bool CanIMatch() const { return isPlaying && animate == 0 && gravity == 0; }
    bool CanIWait() const { return CanIGravity() && gravity == 0; }
    bool CanIFinish() const { return CanIWait() && processing == 0; }

    // --- what the level counts; 0 without a level
    // The number of board events so far. Pieces remember when they last acted, to act once for each event.
    static int EventCount();
    static void SetEventCount(int value);
    static inline WorldValue<Event<>> OnEventCountWasChanged;   // also when the value is the same

    static int MovesCount();   // that are left
    static void SetMovesCount(int value);
    static inline WorldValue<Event<int, int>> OnMovesCountWasChanged;   // from, to

    static float TimeLeft();   // seconds
    static void SetTimeLeft(float value);
    static inline WorldValue<Event<float, float>> OnTimeLeftWasChanged;

    int GetMovementID() { return ++lastMovementId; }   // the chip that moved last has the highest
    PoolManager* Pool() const { return pool; }

    // --- lines and swaps (Matching.cpp)
    std::vector<Solution> FindSolutions() const;   // all lines that are ready
    void MatchSolution(const Solution& solution);
    std::vector<Move> FindMoves();
    void AnalizSwap(const Move& move);   // changes the two chips without a sound; a second time, back again

    // --- for a player who is stuck (Shuffling.cpp)
    void ShowHint();
    Routine Shuffle(bool f);   // f: also when there are moves

    // --- what may be done with a cell
    struct Which {
        bool simple = false;                // plain fruit only
        bool withoutTransporters = false;   // no cells on belts
    };
    static bool IsSlotLocked(const Slot& slot, bool withoutTransporters);
    static bool IsChipFree(const Slot& slot, Which which);   // to be moved
    static bool CanReplaceChip(const Slot& slot, Which which);
    static bool IsSpare(const Slot& slot);   // plain fruit that the level does not want: something better may take its place
    static bool IsRainbowCanSwap(const Slot& slot);
    static bool CanMakeSwap(int fromX, int fromY, int toX, int toY);

    // --- boosters that were chosen before the level (StartBoosters.cpp)
    void SetBoosters(LevelLogic& levelLogic);
    void CreateEffect(Vec3 position);   // a power-up appears

    void WhenCreated() override;
    void WhenStarted() override;
    void WhenDestroyed() override;

    Ref<PoolManager> pool;

 private:
    static void DropLogic();
    void SetTaskLogics();
    void StartFUE();
    void MovesChanged(int prevMoves, int newMoves);

    Routine ShowingHintRoutine();
    Routine ShuffleRoutine();
    Routine FindingSolutionsRoutine();
    bool MatchBestSolution(int& lastCount, int& repetitions);   // false: it goes in circles

    Routine ReplaceChipsToPowerups();
    Routine WaitForStep(int boosterStep);
};
