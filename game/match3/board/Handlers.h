#pragma once

#include <functional>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Routine.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/Interact.h"

class Chip;
class EnergyBottle;
class HoneyAbility;
class IExplosion;
class Slot;
enum class BoosterType;
struct LevelReward;

using Match3Engine::Core::EventSystem::IEventHandler;

// What can be heard on the board's bus. Operations that a listener doesn't care for do nothing.

// A part of the level's course: the standard one, sharing, a live event. The lower `Prior`, the earlier it is asked.
class IMatch3TaskLogic : public virtual IEventHandler {
 public:
    virtual int Prior() const = 0;
    virtual void SetPrior(int value) = 0;
    virtual Routine FinishLevelRoutine() { return {}; }
    virtual Routine NoTimeRoutine() { return {}; }
    virtual Routine NoMovesRoutine() { return {}; }
    virtual Routine LizzardRunAwayRoutine() { return {}; }
    virtual void StartLevel() {}
    virtual void QuitLevel() {}
    virtual void TryExitFromLevel(std::function<void()> /*doTryAgain*/, std::function<void()> /*doExit*/) {}
    virtual void SetExtraBoosters() {}
    virtual void FirstMove() {}
    virtual void SendRewardsAfterConvert(std::vector<LevelReward>& /*rewards*/) {}
    virtual void SendRewardsBeforeConvert(std::vector<LevelReward>& /*rewards*/) {}
    virtual void ExplosiveChainEnd(Vec3 /*pos*/, int /*length*/) {}
    virtual void AddCollectItem(int /*slotId*/, int /*count*/) {}
    virtual void EndSession() {}
};

class IMovesHandler : public virtual IEventHandler {
 public:
    virtual void StartLevel(int /*startMoves*/) {}
    virtual void MovesChanged(int /*prevScores*/, int /*newScores*/) {}   // the moves left before and after
    virtual void BuyMovesDeal(int /*price*/, int /*count*/, int /*product_action_Id*/) {}
};
class IBoosterHandler : public virtual IEventHandler {
 public:
    virtual void UseBooster(BoosterType /*type*/, int /*count*/) {}
    virtual void BuyBooster(BoosterType /*type*/, int /*count*/) {}
};
class IBombDestroyHandler : public virtual IEventHandler {
 public:
    virtual void OnBomb(int /*radius*/, IExplosion& /*explosion*/, Slot* /*slot*/) {}
    virtual void OnBomb(int /*radius*/) {}   // one that was left over when the level was won
};
class IBottleHandler : public virtual IEventHandler {
 public:
    virtual void OnFill(EnergyBottle* /*bottle*/) {}
    virtual void OnChange(EnergyBottle* /*bottle*/) {}
    virtual void OnStartFilling(EnergyBottle* /*bottle*/) {}
    virtual void OnFinishFilling(EnergyBottle* /*bottle*/) {}
};
class IChipEventHandler : public virtual IEventHandler {
 public:
    virtual void OnCreated(Chip* /*chip*/) {}
    virtual void OnDestroyed(Chip* /*chip*/) {}
};
class IColorBottleDestroyHandler : public virtual IEventHandler {
 public:
    virtual void OnBottleDestroy(Slot* targetSlot) = 0;
};
class IBlockDestroyEventHandler : public virtual IEventHandler {
 public:
    virtual void OnBlockDestroy(Slot* targetSlot) = 0;
};
class IHoneyEventHandler : public virtual IEventHandler {
 public:
    virtual void OnHoneyDestroy(HoneyAbility* target, Interact::Explosion type) = 0;
};
class IJellyEventHandler : public virtual IEventHandler {
 public:
    virtual void OnChipDestroy(Slot* targetSlot) = 0;
};
class ILizzardRunAwayHandler : public virtual IEventHandler {
 public:
    virtual void BuyLizzardDeal(int price, int count, int product_action_id) = 0;
};
class INoobHelpHandler : public virtual IEventHandler {
 public:
    virtual void NoobHelpBoosterUsed(BoosterType type, int count) = 0;
};
class IRainbowHandler : public virtual IEventHandler {
 public:
    virtual void OnRainbow(bool /*isMix*/, Slot* /*slot*/) {}
    virtual void OnRainbow() {}   // one that was left over when the level was won
};
class IRocketDestroyHandler : public virtual IEventHandler {
 public:
    virtual void OnRocket(Slot* slot) = 0;
};
class ISkipRewardEventHandler : public virtual IEventHandler {
 public:
    virtual void OnSkipReward() = 0;
};
