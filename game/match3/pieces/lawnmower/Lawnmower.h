#pragma once

#include <memory>

#include "game/match3/goals/Charge.h"
#include "game/match3/pieces/GoalChip.h"

class IExplosionInstruction;
class LawnmowerResources;
class SpriteListResource;
class SpriteRenderer;

// Fed with enough fruit of its colour, it drives off the way it looks and mows every cell down, until something does not
// give way. There it goes up with a bang, and counts for the goal. Until then no blow moves it.
class Lawnmower : public GoalChip {
 public:
    Ref<SpriteRenderer> body, liquid, glass, fruit;       // the juice and the fruit that it wants lie in its window
    Ref<SpriteRenderer> wheel, bladeOver, rivet;          // its blade turns below a cover
    Ref<SceneObject> _bottle, _blade;                     // its window, and what is seen when it drives
    Ref<LawnmowerResources> _bodyResource;
    Ref<SpriteListResource> fruits;

    bool Activated() const { return _activated; }   // spare
    int BottleCount() const { return _bottleCount; }   // spare: the fruit that it has
    int TargetColor() const { return _targetColor; }

    void ReadCell(const CellData& cell) override;
    bool DoExplode(Interact::Explosion type) override { return type == Interact::Explosion::Fire; }
    bool DoClick(IHandlerVisitor& visitor) override;
    void WhenDestroyed() override;

 private:
    void ShowParts();
    void CreateTask();
    void OnTaskUpdate(CollectingTask* task);
    void OnTaskComplete();
    void Activate();
    bool CanDrive() const;
    Routine DriveRoutine();
    Slot* GetNextSlot(const Slot& slot) const;   // none where it cannot go on

    bool _activated = false;
    int _bottleCount = 0, _activateCount = 0, _targetColor = -1, _destroyExplosionRadius = 0;
    float _moveSpeed = 0;   // units of the world a second
    MoveDirection _moveDirection = MoveDirection::Left;
    std::shared_ptr<IExplosionInstruction> _explosion;
    Charge charge;
};
