#pragma once

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"

class Chip;
struct CollectItemData;
struct FieldData;

// The rules of the level being played: what it counts, and what a cleared piece is worth to it.
class LevelLogic : public Component {
 public:
    int MovesCount = 0, EventCount = 0;
    float TimeLeft = 0;
    bool IsFirstMoveMaked = false;
    Event<> OnFirstMoveMaked;   // once in an attempt

    virtual void Initialize(const FieldData& fieldData);
    virtual void SoftRestart() {}   // the attempt goes on after a pause or a loss
    virtual void ResetAll();
    void ProcessFirstMove();   // from now on the attempt counts

    template <class T>
    T* GetMatch3MiniLogic() const {   // a mechanic that this level has
        return Get<T>();
    }

    virtual bool Collect(const CollectItemData& /*data*/) { return false; }   // true: an open goal took it
    virtual bool CollectionItem(int /*id*/) { return false; }                 // a goal of the level
    virtual bool CanReplaceItem(int /*id*/) { return true; }

    // What a power-up gives when it goes off: energy for the bottle, or coins once the level is won.
    virtual void CollectEnergy(int /*energy*/, SceneObject* /*from*/) {}
    virtual void CollectEnergy(int /*energy*/, Chip* /*powerup*/) {}
};
