#pragma once

#include "engine/base/Event.h"
#include "engine/base/Routine.h"
#include "game/match3/goals/CollectItemData.h"

// A goal: so many pieces of one kind. A piece counts when it has arrived where it is collected; those still on their
// way are only known to be enough.
class CollectingTask : public Object {
 public:
    const int TargetId;

    CollectingTask(int target, int need) : CollectingTask(target, 0, need) {}
    CollectingTask(int target, int collected, int need);

    int Collected() const { return _collected; }
    void SetCollected(int value);
    int Need() const { return _need; }
    void SetNeed(int value);
    Event<CollectingTask*> OnUpdate;     // one of the two numbers was set
    Event<CollectingTask*> OnComplete;   // once

    virtual bool Main() const { return true; }             // shown beside the board, and needed to win
    virtual bool IsNeedToComplete() const { return Main(); }
    bool Complete() const { return _collectedWithoutFly >= _need; }   // takes no more pieces
    bool CompleteProcces() const { return _collected >= _need; }      // all have arrived
    bool CanReplace(int id) const;       // chips of that kind may give way to a power-up

    Routine CollectAction(CollectItemData data);
    void Dispose();                      // nobody hears of it any more

 protected:
    virtual Routine DoCollectAction(CollectItemData data) = 0;
    static float SendCopy(const CollectItemData& data, Vec3 place);   // returns the seconds of its flight
    void Accept() { ++_collectedWithoutFly; }
    void Count();                        // one has arrived

 private:
    int _collected, _need;
    int _collectedWithoutFly;            // with those on their way
    bool _completeEventInvoke = false;
};
