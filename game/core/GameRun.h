#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/core/EventManager.h"
#include "game/core/OneInGame.h"

struct LevelReward;

// The run of the game as every room knows it: moments to wait for, and turns that a room can ask for. GameController
// takes them.
class GameRun : public OneInGame<GameRun> {
 public:
    static bool GameStarted();
    // Called once the game has started: at once when it has.
    static void OnGameReady(std::function<void()> handler);
    static void OnGameReady(Object* owner, std::function<void()> handler);
    static inline WorldValue<Event<>> OnChapterSwitchEvent;
    static inline WorldValue<Event<std::string>> OnSceneLoaded;   // with the scene's name

    Event<GameEventArgs> ProgressLoaded;   // the save was read; it is not yet applied the first time
    Event<> OnSaveReplaced;                // another park was chosen ...
    Event<> OnSoftReset;                   // ... and stands
    Event<> OnMainSceneLoaded;             // one-shot: empty again after each return to the park
    Event<bool> OnMatch3Completed;         // back from a level: was it won?

    virtual void SoftReset() = 0;                      // the save was replaced: the next scene change rebuilds everything
    virtual void CompleteLoading() = 0;                // the loading screen is through with a scene ...
    virtual void FullCompleteLoading() = 0;            // ... and has closed
    virtual void OnChapterSwitch() = 0;
    virtual void QuitMatch3Level() = 0;
    virtual void CompleteMatch3Level(const std::vector<LevelReward>& rewards) = 0;   // as soon as it is won ...
    virtual void AddLevelRewards(const std::vector<LevelReward>& rewards) = 0;       // ... and what the show of the win brings on top
    virtual void ReportNextLevel() = 0;                // once the end of this one is reported

    int AbsenceTimeInMinutes = 0;          // in seconds, whatever its name says
    bool wasLoadedFromMatch3 = false;      // the game ended in the middle of a level last time

 protected:
    static void GameStart();
    static inline WorldValue<bool> gameStarted;

 private:
    static inline WorldValue<Event<>> m_OnGameReady;
};
