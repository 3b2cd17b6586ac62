#pragma once

#include "game/match3/board/BusyCounter.h"
#include "game/match3/rules/Match3TaskLogic.h"

struct PlayerThen;

// What every level does at its big moments: it opens the windows, plays the sounds and makes the reports.
class StandardTaskLogic : public Match3TaskLogic, public IBoosterHandler, public IBottleHandler, public IBombDestroyHandler {
 public:
    static constexpr int MAX_PRIOR = 50;
    StandardTaskLogic() : Match3TaskLogic(MAX_PRIOR) {}

    // --- the end
    Routine FinishLevelRoutine() override;
    Routine NoTimeRoutine() override;
    Routine NoMovesRoutine() override;
    Routine LizzardRunAwayRoutine() override;
    void QuitLevel() override;
    void TryExitFromLevel(std::function<void()> doTryAgain, std::function<void()> doExit) override;

    // --- coins
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override;
    void SendRewardsAfterConvert(std::vector<LevelReward>& rewards) override;
    void AddCollectItem(int slotId, int count) override;

    // --- what happens on the board
    void ExplosiveChainEnd(Vec3 pos, int length) override;
    void UseBooster(BoosterType type, int count) override;
    void OnFill(EnergyBottle* bottle) override;
    void OnChange(EnergyBottle* bottle) override;
    void OnStartFilling(EnergyBottle* bottle) override;
    void OnFinishFilling(EnergyBottle* bottle) override;
    void OnBomb(int radius, IExplosion& explosion, Slot* slot) override;
    using IBombDestroyHandler::OnBomb;

 private:
    int coinsBefore = 0, coinsAfter = 0;   // the show of the win
    std::shared_ptr<const PlayerThen> beforeWin;
    BusyHold filling;
};
