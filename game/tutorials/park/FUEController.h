#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/core/BoosterType.h"
#include "game/core/OneInGame.h"

// A lesson of the park that waits for its time.
struct SchedulableFUE {
    std::string Name;                               // of its template
    std::function<bool()> _shouldSheduleCondition;   // its time has come: after a won level
    std::function<bool()> _shouldLoadCondition;      // it can be shown: the next time the player is in the park

    bool ShouldScheduleFUE() const { return _shouldSheduleCondition(); }
    bool ShouldShowFUE() const { return _shouldLoadCondition(); }
};

// Shows the park's lessons when their time has come, one at a time. The names of those that wait are in the player's
// progress, so that none is lost when he leaves the game. Lessons on a board belong to Match3Engine::FUEController.
class FUEController : public OneInGame<FUEController> {
 public:
    FUEController() { InitSchedulableFUEs(); }

    void TryScheduleNewFUE();
    void TryShowScheduledFUE();

    void ScheduleFUE(const std::string& name);
    bool IsFUEScheduled(const std::string& name) const;
    void ClearScheduledFUE(const std::string& name);
    static std::string GetUnlockBoosterFUEKey(BoosterType type);   // "unlock_booster_hammer"

 private:
    void InitSchedulableFUEs();
    void AddLessonAfterLevel(const std::string& name, int level, std::function<bool()> canBeShown);

    std::vector<SchedulableFUE> _schedulableFUEs;   // the first one first
};
