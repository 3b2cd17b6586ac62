#pragma once

#include "engine/base/Event.h"

// A goal of the level: so many pieces of one kind.
class CollectingTask : public Object {
 public:
    int TargetId = 0;   // below 0: never shown

    CollectingTask(int target, int need) : CollectingTask(target, 0, need) {}
    CollectingTask(int target, int collected, int need) : TargetId(target), _collected(collected), _need(need) {}

    int Collected() const { return _collected; }
    void SetCollected(int value) { _collected = value, OnUpdate(this); }
    int Need() const { return _need; }
    void SetNeed(int value) { _need = value, OnUpdate(this); }

    Event<CollectingTask*> OnUpdate;

 private:
    int _collected, _need;
};
