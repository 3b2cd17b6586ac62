#pragma once

#include <functional>
#include <vector>

#include "engine/scene/World.h"
#include "game/events/EventPart.h"
#include "game/match3/board/Handlers.h"

// What an event does in levels. While the event runs, this part joins every level, whatever its track, and hears of its
// course; the event's panels there listen to it.
class Match3TaskLogicEventPart : public EventPart, public IMatch3TaskLogic {
 public:
    int m_Prior = 0;                              // the last one of all decides about leaving a level

    Event<> OnCompleteLevel, OnStartLevel, OnTimeRoutine, OnNoMovesRoutine, OnLizzardsRunAway, OnQuitLevel, OnFirstMove;
    Event<std::vector<LevelReward>&> OnSendRewardsBeforeConvert, OnSendRewardsAfterConvert;
    Event<Vec3, int> OnExplosiveChainEnd;
    Event<int, int> OnAddCollectItem;

    int Prior() const override { return m_Prior; }
    void SetPrior(int value) override { m_Prior = value; }
    Routine FinishLevelRoutine() override;
    Routine NoTimeRoutine() override;
    Routine NoMovesRoutine() override;
    Routine LizzardRunAwayRoutine() override;
    void StartLevel() override { OnStartLevel(); }
    void QuitLevel() override { OnQuitLevel(); }
    void FirstMove() override { OnFirstMove(); }
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override { OnSendRewardsBeforeConvert(rewards); }
    void SendRewardsAfterConvert(std::vector<LevelReward>& rewards) override { OnSendRewardsAfterConvert(rewards); }
    void ExplosiveChainEnd(Vec3 pos, int length) override { OnExplosiveChainEnd(pos, length); }
    void AddCollectItem(int slotId, int count) override { OnAddCollectItem(slotId, count); }
    void TryExitFromLevel(std::function<void()> success, std::function<void()> denied) override;

    virtual void CompleteLevel();
    virtual void TimeOver() { OnTimeRoutine(); }
    virtual void NoMoves() { OnNoMovesRoutine(); }
    virtual void LizzardRunAway() { OnLizzardsRunAway(); }

 private:
    static inline WorldValue<bool> once;          // the first win of a run brings no advert
};
