#pragma once

#include "engine/scene/Component.h"

class Chip;
class SceneObject;
struct CollectItemData;

// What a player who has lost gets to go on.
struct ExtraBundle {
    int MovesCount = 0;
    float TimeAdd = 0;               // seconds
    int BombsCount = 0, DynamiteCount = 0, WarheadsCount = 0, LightningCount = 0, HammerCount = 0;
};

// The rules of the level being played: what it counts, and what a cleared piece is worth to it.
class LevelLogic : public Component {
 public:
    int MovesCount = 0, EventCount = 0;
    float TimeLeft = 0;
    int FailsCount = 0;              // how often moves or time ran out in this attempt
    bool IsFirstMoveMaked = false;

    virtual bool IsComplete() const { return false; }
    virtual bool IsFinished() const { return false; }   // won or lost
    void ApplyGoods(const ExtraBundle& /*goods*/) {}

    virtual bool Collect(const CollectItemData& /*data*/) { return false; }   // true: an open goal took it
    virtual bool CollectionItem(int /*id*/) { return false; }                 // a goal of the level
    virtual bool CanReplaceItem(int /*id*/) { return true; }

    // What a power-up gives when it goes off: energy for the bottle, or coins once the level is won.
    virtual void CollectEnergy(int /*energy*/, SceneObject* /*from*/) {}
    virtual void CollectEnergy(int /*energy*/, Chip* /*powerup*/) {}
};
