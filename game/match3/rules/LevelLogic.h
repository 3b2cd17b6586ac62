#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/levels/LevelReward.h"
#include "game/match3/rules/Goods.h"

class Chip;
class EnergyBottle;
class LevelMiniLogic;
struct CollectItemData;
struct FieldData;
struct ReplaceSearch;

// The rules of the level being played: moves or time, what it counts, what is won and lost. What must be collected is
// the matter of CollectLevelLogic, which every level has; this class runs the attempt. Each group of operations below
// has a source of its own.
class LevelLogic : public Component, public ISkipRewardEventHandler {
 public:
    static constexpr int kDefaultMoves = 50;
    static constexpr float kDefaultCapacity = 20;   // of the energy bottle

    // --- the attempt (LevelLogic.cpp)
    virtual void Initialize(const FieldData& fieldData);   // on a board that has just been built
    virtual void SoftRestart();                            // it goes on after a pause or a loss
    virtual void ResetAll();                               // before another board is built
    void ProcessFirstMove();                               // from now on it costs a heart to leave
    bool IsFirstMoveMaked = false;
    Event<> OnFirstMoveMaked;                              // once in an attempt

    int EventCount = 0;                                    // of the board; see SessionAssistant::EventCount
    int MovesCount() const { return _movesCount; }         // that are left
    void SetMovesCount(int value);                         // players' moves go through SessionAssistant
    float TimeLeft() const { return _timeLeft; }           // seconds
    void SetTimeLeft(float value);
    bool IsTimerSession() const { return _timerSession; }  // seconds count instead of moves
    int FailsCount() const { return _failsCount; }         // how often moves or time ran out

    virtual bool IsPlaying() const { return _playing; }
    virtual bool IsComplete() const { return false; }      // all is collected; the show of the win may still run
    bool IsFinished() const { return _finished; }          // that show has begun
    virtual bool IsAllMiniLogicsComplete() const;
    static bool HasCoral(const FieldData& fieldData);      // there is honey
    template <class T>
    T* GetMatch3MiniLogic() const {                        // a mechanic that this level has, or none
        for (auto& logic : miniLogics)
            if (T* found = dynamic_cast<T*>(logic.Get())) return found;
        return nullptr;
    }
    std::vector<Ref<LevelMiniLogic>> miniLogics;

    using TaskRoutine = Routine (IMatch3TaskLogic::*)();
    static Routine RunTaskLogics(TaskRoutine routine);     // what a big moment means, one part after another

    // --- pieces that are cleared
    virtual bool Collect(const CollectItemData& /*data*/) { return false; }   // true: an open goal took it
    virtual bool CollectionItem(int /*id*/) const { return false; }           // a goal of the level
    virtual bool CanReplaceItem(int /*id*/) const { return true; }

    // --- what a player who has lost gets to go on (Continuing.cpp). True when the level knows such goods.
    bool ApplyGoods(const ExtraMoves& goods);
    bool ApplyGoods(const ExtraTime& goods);
    bool ApplyGoods(const ExtraBundle& goods);
    bool ApplyGoods(const ReturnLizards& goods);

    // --- energy of power-ups that go off (LevelEnergy.cpp); coins once the level is won
    virtual void CollectEnergy(int energy, SceneObject* from);
    virtual void CollectEnergy(int energy, Chip* powerup);
    float EnergyFillAmount() const;
    float MaxEnergyFillAmount() const;   // spare
    virtual Slot* GetRandomSlotToReplaceChipByRainbow();   // where the rainbow of a full bottle lands

    // --- the show of a win: what is left becomes coins (LevelFinish.cpp)
    Routine FinishLevelRoutine();
    void CheckComplete();                                  // begins it when all is collected
    void ForceFinish();                                    // begins it anyway
    static void EndLesson();                               // that runs now
    bool IsDebugMode = false;                              // a robot plays: won is won, without a show or a reward
    void OnSkipReward() override { _skipReward = true; }
    static bool CountsForEvents(Chip& powerup);            // that has gone off; once, and in the show only what was left
    const std::vector<LevelReward>& Rewards() const { return *rewards; }
    std::vector<Ref<Chip>> GetConvertableBombs() const;      // what nothing holds down
    std::vector<Ref<Chip>> GetConvertableRainbows() const;
    bool HaveBombs() const { return !GetConvertableBombs().empty(); }

    LevelLogic();
    void WhenDestroyed() override;

 protected:
    virtual Routine MainRoutine();
    virtual Routine TimerRoutine();
    virtual Routine NoMovesRoutine();
    virtual Routine NoTimeRoutine();
    virtual Routine SpentEnergyRoutine();

    template <class T>
    T* AddMiniLogic() {
        T* logic = object->Add<T>();
        miniLogics.push_back(logic);
        return logic;
    }
    static bool HasPiece(int goalId);   // the game knows what this goal collects
    static ReplaceSearch RainbowSearch(std::function<bool(const Slot&)> condition);

 private:
    void ReadBalance();
    void AddMiniLogics(const FieldData& fieldData);
    void StartWatching();
    Routine WaitForFirstMove();
    static bool IsBoardAtRest();
    static void SaveProgress();

    Routine Lose(TaskRoutine routine);
    static Routine HideField();

    void TakeRewards();
    void BookWin();
    void BookExtraRewards();
    Routine WaitForBoard(float seconds);
    Routine WaitForFall(float longest);
    Routine ConvertToRewardRoutine();
    Routine ConvertRainbowsRoutine();
    Routine ConvertBombsRoutine();
    Routine ConvertMovesRoutine();
    Routine ConvertMove(int radius);
    Routine ConvertLastMoveRoutine();
    void PayWhatIsLeft();
    struct Left;
    Left* FindLeft(const Chip& powerup);
    void TakeStock();
    void CollectCoinsOf(Chip& powerup);
    void AddCollectSlotValue(int slotId, int count);
    void CollectCoinsFromBombs(SceneObject* from, int coins);
    Routine AddCoinRoutine(float delay);

    void AddMoves(int count);
    void AddTime(float seconds);

    void AddEnergyBottle();
    static float FlyOut(SceneObject* thing, Vec3 place, float speed);   // returns the seconds until it is there
    void CheckForExplosionChain(const Chip& bomb);
    Routine ExplosionChainRoutine(int move);
    Routine CollectEnergyFromBombs(Ref<SceneObject> from, int energy);
    void OnEnergyBottleFill(EnergyBottle* bottle);

    float _timeLeft = 0;
    int _movesCount = 0, _startMovesCount = 0, _failsCount = 0;
    bool _playing = true, _finished = false, _timerSession = false, _skipReward = false;
    RoutineHandle _mainRoutineRef, _timerRoutineRef;
    std::shared_ptr<std::vector<LevelReward>> rewards;   // its own, or those of the balance row
    std::vector<LevelReward> booked;                     // those that the player has already
    struct Left {   // a power-up, or a move that has become one, when the show began: it brings coins and points, once
        Ref<Chip> powerup;
        int coins = 0;
        std::optional<int> radius;   // none: a rainbow
        bool isPaid = false, isTold = false;
    };
    std::vector<Left> left;
    bool isShow = false;
    int coinsOnTheirWay = 0;

    Ref<EnergyBottle> _energyBottle;
    int _movesMade = 0, _lastChainMovesCount = 0, _chainLength = 0;   // bombs that went off within one move
    Vec3 _lastExplosionPos;                                           // the sum of their places
    bool _hasExplosionChain = false;
};
