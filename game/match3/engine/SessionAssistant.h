#pragma once

#include "engine/base/Event.h"
#include "engine/scene/World.h"
#include "game/match3/engine/BusyCounter.h"
#include "game/match3/engine/Solution.h"

class LevelLogic;
class PoolManager;
class Slot;

enum class Busy {
    Animate,      // chips that swap, merge or play, machines that clear lines
    Matching,     // matches, explosions, anything that destroys
    Gravity,      // chips on their way to their cells
    Processing,   // goals that are collected, long work of single pieces
};

// The level being played. Whoever works on the board holds one of its busy counters meanwhile, and the others wait:
//   auto busy = SessionAssistant::main->Hold(Busy::Matching);
class SessionAssistant : public Component {
 public:
    static inline WorldValue<Ref<SessionAssistant>> main;
    static inline WorldValue<Ref<LevelLogic>> logic;

    BusyCounter animate, matching, gravity, processing;
    int changes = 0;   // of the board: a cell got, lost or changed its chip
    int lastMovementId = 0;
    bool isPlaying = false;
    bool showHint = true;   // off while a tutorial step has the board for itself

    void StartSession();   // on the board that has just been built
    void PauseSession() { isPlaying = false; }
    void ContinueSession() { isPlaying = true; }
    void EndSession() { isPlaying = false; }

    [[nodiscard]] BusyHold Hold(Busy busy);
    int GetMovementID() { return ++lastMovementId; }
    PoolManager* Pool() const { return pool; }

    static bool IsPlaying() { return main && main->isPlaying; }
    bool CanISeachSolutions() const { return isPlaying && animate == 0; }
    bool CanIGravity() const { return isPlaying && animate == 0 && matching == 0; }
    bool CanIMatch() const { return isPlaying && animate == 0 && gravity == 0; }
    bool CanIWait() const { return CanIGravity() && gravity == 0; }
    bool CanIFinish() const { return CanIWait() && processing == 0; }

    // The number of board events so far. Pieces remember when they last acted, to act once for each event.
    static int EventCount();
    static void SetEventCount(int value);
    static inline WorldValue<Event<>> OnEventCountWasChanged;   // also when the value is the same

    static int MovesCount();   // that are left
    static void SetMovesCount(int value);
    static inline WorldValue<Event<int, int>> OnMovesCountWasChanged;   // from, to

    static void Reset();   // before a board is built

    // --- what may be done with a cell
    struct Which {
        bool simple = false;                // plain fruit only
        bool withoutTransporters = false;   // no cells on belts
    };
    static bool IsSlotLocked(const Slot& slot, bool withoutTransporters);
    static bool CanReplaceChip(const Slot& slot, Which which);

    void WhenCreated() override;

    Ref<PoolManager> pool;
};
